import type { TFunction } from 'i18next';

import { reportError } from '#/platform/crashReporting';
import { SecureScreenshot } from '#/platform/secureScreenshot';
import { ScreenGuard } from '#/stores/security/ScreenGuard';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Keeps what the cards hold from whoever else takes up the phone. */
export class CardsGuard {
  private readonly screen: ScreenGuard;

  constructor(
    private readonly securityStore: SecurityStore,
    systemStore: SystemStore,
    private readonly t: TFunction,
  ) {
    this.screen = new ScreenGuard(securityStore, systemStore, this.check);
  }

  get mustHide(): boolean {
    return !this.securityStore.isUserAllowed || this.screen.appState !== 'active';
  }

  /** Whether the user looks at the cards. */
  get isOpen(): boolean {
    return this.screen.isScreenFocused && !this.mustHide;
  }

  onFocus() {
    SecureScreenshot.enableSecure(
      this.t('common:screenshotWarning.title'),
      this.t('common:screenshotWarning.message'),
      this.t('common:screenshotWarning.actionTitle'),
    );
    this.screen.onFocus().catch(reportError);
  }

  onBlur() {
    this.screen.onBlur();
    SecureScreenshot.disableSecure();
  }

  /** Until the cards are shown again. */
  stop() {
    this.screen.dispose();
  }

  /** Runs at once for a user who is allowed, else after the check, if that succeeds. */
  async whenAllowed(run: () => void) {
    const isAllowed =
      this.securityStore.isUserAllowed || (await this.securityStore.requestAppAuth());
    if (isAllowed && this.screen.isScreenFocused) run();
  }

  private readonly check = async () => {
    if (!this.securityStore.isUserAllowed) await this.securityStore.requestAppAuth();
  };
}
