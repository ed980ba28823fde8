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

/** Changes screens as soon as a navigator is there to do it: push messages come before the gates open. */
export class NavigationBase {
  private readonly waits = observable.set<ReturnType<typeof setInterval>>([], { deep: false });

  private hasEnded = false;

  constructor(readonly navigator: Navigator) {}

  /**
   * Never dispatches within the call. Requests of one turn keep their order. An action that depends
   * on the open screens is given as a function and made when its time has come.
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
   * Goes on to a screen from the one in front. One that's open already comes back with the new params,
   * and the screens above it close; left to itself, the library would open it a second time.
   */
  open<Name extends keyof Routes>(name: Name, ...[params]: ParamsOf<Routes[Name]>) {
    this.press(({ below, task, above }) => [
      ...below,
      ...continued(task, { name, params }),
      ...above,
    ]);
  }

  /** Ends what the user was doing, and begins something else. */
  begin<Name extends keyof Routes>(name: Name, ...[params]: ParamsOf<Routes[Name]>) {
    this.press(({ below, above }) => [...below, beginning({ name, params }, below), ...above]);
  }

  /** Ends what the user was doing. What it had interrupted is there again, or else the tab. */
  openTab<Name extends keyof TabRoutes>(name: Name, ...[params]: ParamsOf<TabRoutes[Name]>) {
    // Before the tabs are uncovered: no other one hears that it's shown.
    this.navigate(() => this.selectTab(name, params));
    this.endTask();
  }

  endTask() {
    this.press(({ below, above }) => [...below, ...above]);
  }

  /** The screen in front, for work that goes on in the background. */
  get screen(): OpenScreen {
    return new OpenScreen(this, this.frontKeys.at(-1));
  }

  /** The uppermost screen but for what must be decided in time, and those that lie within it. */
  get frontKeys(): string[] {
    const { routes = [] } = this.navigator.current?.getRootState() ?? {};
    return keysOf(belowConfirmations(routes).at(-1));
  }

  /** Forgets the screens still asked for. */
  dropWaits() {
    this.waits.forEach(clearInterval);
    runInAction(() => this.waits.clear());
  }

  end() {
    this.hasEnded = true;
    this.dropWaits();
  }

  /** What has opened by itself before the press takes effect stays above. */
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
