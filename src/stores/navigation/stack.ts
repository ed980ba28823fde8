import { CommonActions, type NavigationState } from '@react-navigation/native';

import { uuid } from '#/common/uuid';
import { isConfirmation, isSheet } from '#/stores/navigation/routes';

/** A screen that is open, or one that is about to open. */
export interface StackRoute {
  key?: string;
  name: string;
  params?: object;
  /** The state of the route's nested navigator. */
  state?: { key?: string; index?: number; routes: StackRoute[] };
}

/**
 * A task is a run of screens for one job of the user's, such as a form and its pickers. This key
 * prefix marks the first screen of a task, which sets it apart from the task below.
 */
const TASK = 'task-';

const beginsTask = ({ key }: StackRoute) => Boolean(key?.startsWith(TASK));

/** The stack, split around the task in which the user pressed something. */
export interface OpenScreens {
  /** The first screen, and the tasks that were interrupted. */
  below: StackRoute[];
  /** The screens of the task that the press belongs to. */
  task: StackRoute[];
  /** The tasks that have opened above it since, and any confirmations. */
  above: StackRoute[];
}

/** Splits the stack around the pressed screen's task, or the top task if that screen has closed. */
export function screensAround(routes: StackRoute[], pressed?: string): OpenScreens {
  const { length } = belowConfirmations(routes);
  const index = routes.findIndex(({ key }) => key !== undefined && key === pressed);
  const since = routes.findIndex((it, place) => index >= 0 && place > index && beginsTask(it));
  const end = since < 0 ? length : since;
  const start = routes
    .slice(0, end)
    .reduce((it, route, place) => (beginsTask(route) ? place : it), 1);
  return {
    below: routes.slice(0, start),
    task: routes.slice(start, end),
    above: routes.slice(end),
  };
}

/** Returns the stack without the confirmations on top and any screens opened from them. */
export function belowConfirmations(routes: StackRoute[]): StackRoute[] {
  const index = routes.findIndex(isConfirmation);
  return index < 0 ? routes : routes.slice(0, index);
}

/** Returns the first screen, and the tasks that have unsaved work. */
export function unfinished(routes: StackRoute[], isUnsaved: (route: StackRoute) => boolean) {
  const tasks: StackRoute[][] = [];
  for (const route of belowConfirmations(routes).slice(1)) {
    if (!tasks.length || beginsTask(route)) tasks.push([]);
    tasks.at(-1)?.push(route);
  }
  return [...routes.slice(0, 1), ...tasks.filter((task) => task.some(isUnsaved)).flat()];
}

/** Pushes the route onto the task or, if the task has a screen of that name, pops back to it. */
export function continued(task: StackRoute[], route: StackRoute): StackRoute[] {
  const index = task.findIndex(({ name }) => name === route.name);
  return index < 0 ? [...task, route] : [...task.slice(0, index), { ...task[index], ...route }];
}

/** Marks the route as the start of a new task if it opens above another one or carries files. */
export function beginning(route: StackRoute, below: StackRoute[]): StackRoute {
  return below.length > 1 || bringsFiles(route) ? { ...route, key: TASK + uuid() } : route;
}

/** The route's params carry shared files, or documents that came back from a failed upload. */
export const bringsFiles = ({ name, params = {} }: StackRoute) =>
  name === 'SharedFiles' || 'documents' in params;

/** The screens on which a capture or a share can begin. */
export const isCapture = ({ name }: StackRoute) =>
  ['SharedFiles', 'NewExpense_Camera', 'NewExpense_AddBankAccount'].includes(name);

/** A screen opened above a sheet must be a sheet too, or it would appear underneath. */
export function sheetsOf<Route extends StackRoute>(routes: readonly Route[]): Route[] {
  const index = routes.findIndex(isSheet);
  return index < 0 ? [] : routes.slice(index);
}

/**
 * Whether a screen that stays open would become a sheet or cease to be one, or lie on other sheets
 * than before. iOS closes a sheet when that happens.
 */
export function movesSheets(before: StackRoute[], after: StackRoute[]): boolean {
  const sheetsUpTo = (routes: StackRoute[], key: string | undefined) => {
    const keys = sheetsOf(routes).map((route) => route.key);
    return keys.slice(0, keys.indexOf(key) + 1).join();
  };
  return before.some(
    ({ key }) =>
      after.some((route) => route.key === key) &&
      sheetsUpTo(before, key) !== sheetsUpTo(after, key),
  );
}

export function resetTo(state: NavigationState, routes: StackRoute[]) {
  const next = { ...state, index: routes.length - 1, routes } as NavigationState;
  return { ...CommonActions.reset(next), target: state.key };
}

/** Returns the keys of the route and of its focused descendants. */
export function keysOf(route?: StackRoute): string[] {
  if (!route?.key) return [];
  const { routes = [], index = 0 } = route.state ?? {};
  return [route.key, ...keysOf(routes[index])];
}
