import {
  CommonActions,
  TabActions,
  type NavigationAction,
  type NavigationContainerRefWithCurrent,
  type NavigationState,
} from '@react-navigation/native';
import { observable, runInAction } from 'mobx';

import { os } from '#/platform/os';
import { OpenScreen } from '#/stores/navigation/OpenScreen';
import type { Routes, TabRoutes } from '#/stores/navigation/routes';
import {
  beginning,
  belowConfirmations,
  continued,
  keysOf,
  movesSheets,
  resetTo,
  screensAround,
  type OpenScreens,
  type StackRoute,
} from '#/stores/navigation/stack';

export type Navigator = NavigationContainerRefWithCurrent<Routes>;

export type ParamsOf<Params> = undefined extends Params ? [params?: Params] : [params: Params];

const TICK_MS = 100;

/** Queues navigation until the navigator is ready, since a push notification can arrive earlier. */
export class NavigationBase {
  /** The queued navigations, each with the route keys of the screens that it will close. */
  private readonly waits = observable.map<ReturnType<typeof setInterval>, string[]>(
    {},
    { deep: false },
  );
  /** Ends the wait of each change that is held back until a sheet has closed. */
  private readonly heldBack = new Set<() => void>();

  private hasEnded = false;

  constructor(readonly navigator: Navigator) {}

  /**
   * Always dispatches asynchronously, and keeps the order of calls made in the same tick. Pass a
   * function if the action depends on the open screens: it's evaluated just before dispatch.
   */
  navigate(
    action: NavigationAction | (() => NavigationAction | undefined),
    closing: string[] = [],
  ) {
    if (this.hasEnded) return;
    const wait = setInterval(() => {
      if (!this.navigator.isReady()) return;
      clearInterval(wait);
      runInAction(() => this.waits.delete(wait));
      const due = typeof action === 'function' ? action() : action;
      if (due) this.navigator.dispatch(due);
    }, TICK_MS);
    runInAction(() => this.waits.set(wait, closing));
  }

  /** Whether a navigation has been requested and not dispatched yet. Observable. */
  get isNavigating(): boolean {
    return this.waits.size > 0;
  }

  /**
   * Whether the screen is about to close, or has closed and is still drawn. It takes no more presses
   * then. If its closing is refused, as when the user wants to keep a draft, it does so again.
   */
  isClosing(key: string): boolean {
    const { routes } = this.navigator.current?.getRootState() ?? {};
    const hasClosed = routes !== undefined && !routes.some((route) => route.key === key);
    return hasClosed || [...this.waits.values()].some((closing) => closing.includes(key));
  }

  /**
   * Changes the stack. The change is also worked out at once, to know which screens will close, so it
   * must have no effects.
   */
  changeStack(
    change: (routes: StackRoute[]) => StackRoute[],
    actionFor: (
      state: NavigationState,
      next: StackRoute[],
    ) => NavigationAction | undefined = resetTo,
  ) {
    const { routes = [] } = this.navigator.current?.getRootState() ?? {};
    const staying = new Set(change(routes).map(({ key }) => key));
    const closing = routes.map(({ key }) => key).filter((key) => !staying.has(key));
    this.navigate(() => {
      const state = this.navigator.getRootState();
      if (!state) return undefined;
      const next = change(state.routes);
      if (os !== 'ios' || !movesSheets(state.routes, next)) return actionFor(state, next);
      this.holdBack(() => this.changeStack(change, actionFor));
      return undefined;
    }, closing);
  }

  /**
   * Opens a screen in the current task. If it's already open there, it gets the new params and the
   * screens above it close; React Navigation would push a duplicate instead.
   */
  open<Name extends keyof Routes>(name: Name, ...[params]: ParamsOf<Routes[Name]>) {
    this.press(({ below, task, above }) => [
      ...below,
      ...continued(task, { name, params }),
      ...above,
    ]);
  }

  /** Closes the current task, and starts a new one with this screen. */
  begin<Name extends keyof Routes>(name: Name, ...[params]: ParamsOf<Routes[Name]>) {
    this.press(({ below, above }) => [...below, beginning({ name, params }, below), ...above]);
  }

  /** Selects the tab and closes the current task. A task that it had interrupted reappears. */
  openTab<Name extends keyof TabRoutes>(name: Name, ...[params]: ParamsOf<TabRoutes[Name]>) {
    // Select the tab before uncovering the tabs, so that the previous one gets no focus event.
    this.navigate(() => this.selectTab(name, params));
    this.endTask();
  }

  endTask() {
    this.press(({ below, above }) => [...below, ...above]);
  }

  /** A handle on the current screen, so that async work can later check if the user has left. */
  get screen(): OpenScreen {
    return new OpenScreen(this, this.frontKeys.at(-1));
  }

  /** The route keys of the top screen, ignoring confirmations, and of its focused children. */
  get frontKeys(): string[] {
    const { routes = [] } = this.navigator.current?.getRootState() ?? {};
    return keysOf(belowConfirmations(routes).at(-1));
  }

  /** Cancels the navigations that are still queued or held back. */
  dropWaits() {
    [...this.waits.keys()].forEach(clearInterval);
    runInAction(() => this.waits.clear());
    this.heldBack.forEach((drop) => drop());
  }

  end() {
    this.hasEnded = true;
    this.dropWaits();
  }

  /** Changes the stack for a press. Tasks and confirmations opened meanwhile stay on top. */
  protected press(change: (open: OpenScreens) => StackRoute[]) {
    const [pressed] = this.frontKeys;
    this.changeStack((routes) => change(screensAround(routes, pressed)));
  }

  protected selectTab<Name extends keyof TabRoutes>(name: Name, params?: TabRoutes[Name]) {
    const [tabs] = this.navigator.getRootState()?.routes ?? [];
    if (tabs?.name !== 'App') return undefined;
    const target = tabs.state?.key;
    if (target) return { ...TabActions.jumpTo(name, params), target };
    return CommonActions.navigate('App', { screen: name, params });
  }

  /** Tries the change again whenever a screen has opened or closed. */
  private holdBack(change: () => void) {
    const drop = this.navigator.addListener('state', () => {
      stop();
      change();
    });
    const stop = () => {
      drop();
      this.heldBack.delete(stop);
    };
    this.heldBack.add(stop);
  }
}
