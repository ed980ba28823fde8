import { CommonActions } from '@react-navigation/native';

import type { NavigationBase } from '#/stores/navigation/NavigationBase';

/**
 * A handle on the screen that started some async work, so that the work doesn't navigate after the
 * user has left. A confirmation above the screen doesn't count as leaving.
 */
export class OpenScreen {
  constructor(
    private readonly navigation: NavigationBase,
    readonly key: string | undefined,
  ) {}

  get isInFront(): boolean {
    return this.key !== undefined && this.navigation.frontKeys.includes(this.key);
  }

  /** Closes exactly this screen, even if others are open above it. */
  close() {
    const { navigation, key } = this;
    navigation.changeStack(
      (routes) => routes.filter((route, index) => !index || route.key !== key),
      ({ key: target, routes }, { length }) =>
        length < routes.length ? { ...CommonActions.goBack(), source: key, target } : undefined,
    );
  }

  /** Calls `next` if the user is still on this screen, and otherwise closes the screen. */
  goOn(next: () => void) {
    if (this.isInFront) next();
    else this.close();
  }
}
