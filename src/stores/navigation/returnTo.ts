import { CommonActions } from '@react-navigation/native';

import type { Routes, TabRoutes } from '#/stores/navigation/routes';

type Destinations = Routes & TabRoutes;

type ParamsOf<Params> = undefined extends Params ? [params?: Params] : [params: Params];

const TABS: ReadonlySet<string> = new Set<keyof TabRoutes>(['Expenses', 'Cards', 'Inbox']);

/**
 * Builds an action that goes to a screen. If it's already open, it gets the new params and the
 * screens above it close; React Navigation would push a duplicate by default.
 */
export function returnTo<Name extends keyof Destinations>(
  name: Name,
  ...[params]: ParamsOf<Destinations[Name]>
) {
  return TABS.has(name)
    ? CommonActions.navigate('App', { screen: name, params }, { pop: true })
    : CommonActions.navigate(name, params, { pop: true });
}
