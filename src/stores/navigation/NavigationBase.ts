import {
  CommonActions,
  TabActions,
  type NavigationAction,
  type NavigationContainerRefWithCurrent,
} from '@react-navigation/native';
import { observable, runInAction } from 'mobx';

import { OpenScreen } from '#/stores/navigation/OpenScreen';
import type { Routes, TabRoutes } from '#/stores/navigation/routes';
import {
  beginning,
  belowConfirmations,
  continued,
  keysOf,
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
  private readonly waits = observable.set<ReturnType<typeof setInterval>>([], { deep: false });

  private hasEnded = false;

  constructor(readonly navigator: Navigator) {}

  /**
   * Always dispatches asynchronously, and keeps the order of calls made in the same tick. Pass a
   * function if the action depends on the open screens: it's evaluated just before dispatch.
   */
  navigate(action: NavigationAction | (() => NavigationAction | undefined)) {
    if (this.hasEnded) return;
    const wait = setInterval(() => {
      if (!this.navigator.isReady()) return;
      clearInterval(wait);
      runInAction(() => this.waits.delete(wait));
      const due = typeof action === 'function' ? action() : action;
      if (due) this.navigator.dispatch(due);
    }, TICK_MS);
    runInAction(() => this.waits.add(wait));
  }

  /** Whether a navigation has been requested and not dispatched yet. Observable. */
  get isNavigating(): boolean {
    return this.waits.size > 0;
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

  /** Cancels the navigations that are still queued. */
  dropWaits() {
    this.waits.forEach(clearInterval);
    runInAction(() => this.waits.clear());
  }

  end() {
    this.hasEnded = true;
    this.dropWaits();
  }

  /** Changes the stack for a press. Tasks and confirmations opened meanwhile stay on top. */
  protected press(change: (open: OpenScreens) => StackRoute[]) {
    const [pressed] = this.frontKeys;
    this.navigate(() => {
      const state = this.navigator.getRootState();
      return state && resetTo(state, change(screensAround(state.routes, pressed)));
    });
  }

  protected selectTab<Name extends keyof TabRoutes>(name: Name, params?: TabRoutes[Name]) {
    const [tabs] = this.navigator.getRootState()?.routes ?? [];
    if (tabs?.name !== 'App') return undefined;
    const target = tabs.state?.key;
    if (target) return { ...TabActions.jumpTo(name, params), target };
    return CommonActions.navigate('App', { screen: name, params });
  }
}
