import { isCancel } from 'axios';
import { makeAutoObservable, reaction } from 'mobx';

import { Submission } from '#/common/Submission';
import type { AppAuthContext } from '#/contracts/records/threeDs';
import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { ServiceError, statusOf } from '#/services/http/errors';
import { UnclearOutcome } from '#/services/http/sendOnce';
import type { AwaitedConfirmation, Current } from '#/stores/confirmations/AwaitedConfirmation';
import type { Choice } from '#/stores/confirmations/ConfirmationKind';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import { displayErrorToast } from '#/stores/toasts';

interface Stores {
  securityStore: SecurityStore;
  systemStore: SystemStore;
  navigationStore: NavigationStore;
}

export interface Particulars<Item> {
  /** What the user is told when nothing was decided. */
  failureOf?: (choice: Choice, error: unknown) => string;
  /** Looks up what else they should know of each item. Answers no when it can't be decided at all. */
  onItem?: (current: Current<Item>) => Promise<boolean>;
}

/** What the parts of a screen need of it, whatever is decided. */
export type AnyFrame = Pick<
  ConfirmationFrame<{ expiresAt: string }>,
  keyof ConfirmationFrame<{ expiresAt: string }>
>;

/**
 * What all screens that ask for a decision have in common. One item may follow another on the same
 * screen, and other screens may lie above.
 */
export class ConfirmationFrame<Item extends { expiresAt: string }> {
  /** The latest one, whatever became of it. */
  private choice?: Choice = undefined;
  /** How the user passed the last check while this screen was open. */
  private authContext?: AppAuthContext = undefined;
  /** Names our screen while it's open. */
  private screen?: string = undefined;
  private isClosing = false;
  private reactions: (() => void)[] = [];
  private readonly decision = new Submission((error) => (error as Error).message);

  constructor(
    private readonly stores: Stores,
    private readonly confirmation: AwaitedConfirmation<Item>,
    private readonly particulars: Particulars<Item> = {},
  ) {
    makeAutoObservable(this, { duration: false }, { deep: false, autoBind: true });
  }

  get item() {
    return this.confirmation.current?.item;
  }

  /** Each item and deadline has a countdown of its own. */
  get itemKey(): string {
    return `${this.confirmation.current?.id} ${this.item?.expiresAt}`;
  }

  get error() {
    return this.decision.error;
  }

  /** The decision that is on its way. */
  get deciding() {
    return this.decision.isRunning ? this.choice : undefined;
  }

  /** Nothing is left to decide, and the user must learn so before the screen closes. */
  get isOver() {
    return this.error !== undefined && !this.confirmation.isUndecided;
  }

  /** The seconds until the item expires. */
  get duration(): number {
    const remaining = this.item ? Date.parse(this.item.expiresAt) - Date.now() : 0;
    return Math.max(0, remaining / 1000) || 0;
  }

  open(screen: string) {
    this.screen = screen;
    this.isClosing = false;
    this.confirmation.onScreenOpened();
    this.reactions = [
      reaction(() => this.confirmation.current, this.onItem, { fireImmediately: true }),
      reaction(
        () => this.stores.securityStore.authContext,
        (context) => (this.authContext = context),
      ),
    ];
  }

  dispose() {
    this.screen = undefined;
    this.reactions.forEach((stop) => stop());
    this.decision.abandon();
    this.confirmation.onScreenClosed();
  }

  approve(): Promise<void> {
    return this.decide('approve');
  }

  reject(): Promise<void> {
    return this.decide('reject');
  }

  async expire(): Promise<void> {
    // The countdown of the last item may end as the next one appears.
    if (this.duration === 0) await this.goOn();
  }

  /** The next item follows on the same screen, if there is one. */
  async goOn(): Promise<void> {
    if (!(await this.confirmation.goOn())) this.closeScreen();
  }

  /** Decides nothing. What else waits doesn't follow at once: the user wants to leave. */
  close() {
    // A screen that closes by itself may be making room for an item that has just come.
    if (this.isClosing) return;
    this.confirmation.finish();
    this.closeScreen();
  }

  /** An item is decided once, also while its screen slides away. */
  private async decide(choice: Choice): Promise<void> {
    const { current, isUndecided } = this.confirmation;
    if (!isUndecided || this.decision.isRunning) return;
    if (!this.stores.securityStore.isUserAllowed) return;
    this.choice = choice;
    const wasOffline = this.stores.systemStore.hasNetworkConnection === false;
    await this.decision.send(async () => {
      try {
        await this.confirmation[choice](this.authContext);
      } catch (error) {
        if (isCancel(error)) throw error;
        // A request made offline that got no response never left the phone, so it simply failed.
        const isUnsent = wasOffline && error instanceof UnclearOutcome && !statusOf(error.cause);
        throw this.explain(isUnsent ? error.cause : error, choice, current);
      }
      if (current === this.confirmation.current) await this.goOn();
    });
  }

  private explain(error: unknown, choice: Choice, decided?: Current<Item>) {
    const { failureOf = () => i18n.t('payments:error') } = this.particulars;
    const text = error instanceof ServiceError ? error.message : failureOf(choice, error);
    // With the item gone from the screen, nothing else would tell.
    if (!this.screen || decided !== this.confirmation.current) displayErrorToast(text);
    return new ServiceError(text);
  }

  private closeScreen() {
    this.isClosing = true;
    this.stores.navigationStore.closeScreen(this.screen);
  }

  private onItem(current?: Current<Item>) {
    this.decision.abandon();
    if (current) this.lookUp(current).catch(reportError);
  }

  private async lookUp(current: Current<Item>) {
    const { onItem } = this.particulars;
    if (!onItem || (await onItem(current))) return;
    // The user may have left the screen, or gone on to the next item, during the lookup.
    if (this.screen && !this.isClosing && current === this.confirmation.current) await this.goOn();
  }
}
