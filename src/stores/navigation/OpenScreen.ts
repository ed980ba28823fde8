import { CommonActions } from '@react-navigation/native';

import type { NavigationBase } from '#/stores/navigation/NavigationBase';

/**
 * The screen on which some work began. Once its user has left it, the work no longer moves them;
 * what must be decided in time may lie above it meanwhile.
 */
export class OpenScreen {
  constructor(
    private readonly navigation: NavigationBase,
    readonly key: string | undefined,
  ) {}

  get isInFront(): boolean {
    return this.key !== undefined && this.navigation.frontKeys.includes(this.key);
  }

  /** Exactly this one, also from below others. */
  close() {
    const { navigation, key } = this;
    navigation.navigate(() => {
      const { key: target, routes = [] } = navigation.navigator.getRootState() ?? {};
      const isOpen = routes.some((route, index) => index > 0 && route.key === key);
      return isOpen ? { ...CommonActions.goBack(), source: key, target } : undefined;
    });
  }

  /** Ends the work: with what follows for a user who is still here, or by closing the screen. */
  goOn(next: () => void) {
    if (this.isInFront) next();
    else this.close();
  }
}
