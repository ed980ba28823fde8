import type { NavigationAction, NavigationContainerRefWithCurrent } from '@react-navigation/native';

import type { Routes } from '#/stores/navigation/routes';

export type Navigator = NavigationContainerRefWithCurrent<Routes>;

const TICK_MS = 100;

/** Changes screens as soon as a navigator is there to do it: push messages come before the gates open. */
export class NavigationBase {
  private readonly waits = new Set<ReturnType<typeof setInterval>>();

  private isDisposed = false;

  constructor(readonly navigator: Navigator) {}

  /**
   * Never dispatches within the call. Requests of one turn keep their order. An action that depends
   * on the open screens is given as a function and made when its time has come.
   */
  navigate(action: NavigationAction | (() => NavigationAction | undefined)) {
    if (this.isDisposed) return;
    const wait = setInterval(() => {
      if (!this.navigator.isReady()) return;
      clearInterval(wait);
      this.waits.delete(wait);
      const due = typeof action === 'function' ? action() : action;
      if (due) this.navigator.dispatch(due);
    }, TICK_MS);
    this.waits.add(wait);
  }

  /** Forgets the screens still asked for. */
  dropWaits() {
    this.waits.forEach(clearInterval);
    this.waits.clear();
  }

  dispose() {
    this.isDisposed = true;
    this.dropWaits();
  }
}
