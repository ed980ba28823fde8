import { CommonActions } from '@react-navigation/native';

import type { Routes, TabRoutes } from '#/stores/navigation/routes';

type Destinations = Routes & TabRoutes;

type ParamsOf<Params> = undefined extends Params ? [params?: Params] : [params: Params];

const TABS: ReadonlySet<string> = new Set<keyof TabRoutes>(['Expenses', 'Cards', 'Inbox']);

/**
 * Goes to a screen. One that's open already comes back with the new params, and the screens above
 * it close; left to itself, the library would open it a second time.
 */
export function returnTo<Name extends keyof Destinations>(
  name: Name,
  ...[params]: ParamsOf<Destinations[Name]>
) {
  return TABS.has(name)
    ? CommonActions.navigate('App', { screen: name, params }, { pop: true })
    : CommonActions.navigate(name, params, { pop: true });
}
