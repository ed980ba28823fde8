import { CommonActions, type NavigationState } from '@react-navigation/native';

import { uuid } from '#/common/uuid';
import { isConfirmation } from '#/stores/navigation/routes';

/** A screen that is open, or one that is about to open. */
export interface StackRoute {
  key?: string;
  name: string;
  params?: object;
  /** Of the screens that lie within it. */
  state?: { key?: string; index?: number; routes: StackRoute[] };
}

/** Begins the keys of screens that opened above a task that its user hadn't finished. */
const TASK = 'task-';

const beginsTask = ({ key }: StackRoute) => Boolean(key?.startsWith(TASK));

/** The open screens as a press finds them, which was made on one of them. */
export interface OpenScreens {
  /** The first screen, and the tasks that were interrupted. */
  below: StackRoute[];
  /** What the press belongs to, from the screen that began it to the one that was pressed. */
  task: StackRoute[];
  /** What has opened by itself since, and what must be decided in time. */
  above: StackRoute[];
}

/** The pressed screen may have closed since: then the uppermost task counts. */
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

/** What must be decided in time lies above everything else, with what was opened from there. */
export function belowConfirmations(routes: StackRoute[]): StackRoute[] {
  const index = routes.findIndex(isConfirmation);
  return index < 0 ? routes : routes.slice(0, index);
}

/** The first screen, and the tasks in which something would be lost. */
export function unfinished(routes: StackRoute[], isUnsaved: (route: StackRoute) => boolean) {
  const tasks: StackRoute[][] = [];
  for (const route of belowConfirmations(routes).slice(1)) {
    if (!tasks.length || beginsTask(route)) tasks.push([]);
    tasks.at(-1)?.push(route);
  }
  return [...routes.slice(0, 1), ...tasks.filter((task) => task.some(isUnsaved)).flat()];
}

/** With one screen more, or back at it if it's open. */
export function continued(task: StackRoute[], route: StackRoute): StackRoute[] {
  const index = task.findIndex(({ name }) => name === route.name);
  return index < 0 ? [...task, route] : [...task.slice(0, index), { ...task[index], ...route }];
}

/** Marks a route above an interrupted task, or one with files, so that its task ends on its own. */
export function beginning(route: StackRoute, below: StackRoute[]): StackRoute {
  return below.length > 1 || bringsFiles(route) ? { ...route, key: TASK + uuid() } : route;
}

/** The route's params carry shared files, or documents that came back from a failed upload. */
export const bringsFiles = ({ name, params = {} }: StackRoute) =>
  name === 'SharedFiles' || 'documents' in params;

/** The screens on which a capture or a share can begin. */
export const isCapture = ({ name }: StackRoute) =>
  ['SharedFiles', 'NewExpense_Camera', 'NewExpense_AddBankAccount'].includes(name);

export function resetTo(state: NavigationState, routes: StackRoute[]) {
  const next = { ...state, index: routes.length - 1, routes } as NavigationState;
  return { ...CommonActions.reset(next), target: state.key };
}

/** Of the route and of those on display within it. */
export function keysOf(route?: StackRoute): string[] {
  if (!route?.key) return [];
  const { routes = [], index = 0 } = route.state ?? {};
  return [route.key, ...keysOf(routes[index])];
}
