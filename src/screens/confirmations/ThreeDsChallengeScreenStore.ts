import type { TFunction } from 'i18next';
import { makeObservable, observable, runInAction } from 'mobx';

import { LatestRun } from '#/common/LatestRun';
import type { ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { formatAmount } from '#/i18n/amounts';
import { formatDate } from '#/i18n/dates';
import { reportError } from '#/platform/crashReporting';
import { ConfirmationScreenStore } from '#/screens/confirmations/ConfirmationScreenStore';
import { statusOf } from '#/services/http/errors';
import type { CardStore } from '#/stores/cards/CardStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import type { ThreeDsChallengeStore } from '#/stores/threeDsChallenges/ThreeDsChallengeStore';

type Choice = 'confirm' | 'decline';

/** Has the cardholder confirm card payments, one after another for as long as any wait. */
export class ThreeDsChallengeScreenStore extends ConfirmationScreenStore<ThreeDsChallengeRecord> {
  cardBudgetLeft?: string = undefined;
  cardData?: string = undefined;
  private isCardUnknown = false;
  private choice?: Choice = undefined;
  private readonly lookUp = new LatestRun();

  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    private readonly threeDsChallengeStore: ThreeDsChallengeStore,
    private readonly cardStore: CardStore,
    private readonly t: TFunction,
  ) {
    super(securityStore, systemStore, navigationStore, {
      route: 'ThreeDsChallengeConfirmation',
      getItem: () => threeDsChallengeStore.challenge,
      getId: () => threeDsChallengeStore.challengeId,
    });
    makeObservable<this, 'isCardUnknown' | 'choice'>(this, {
      cardBudgetLeft: observable,
      cardData: observable,
      isCardUnknown: observable,
      choice: observable,
    });
    this.onItemChange();
  }

  get challengeData() {
    return this.threeDsChallengeStore.challenge;
  }

  get createdAt(): string {
    const createdAt = this.challengeData?.providerCreatedAt;
    return createdAt ? formatDate(createdAt, this.t('common:time.dateTimeFormat')) : '';
  }

  get isConfirmLoading() {
    return this.isDeciding && this.choice === 'confirm';
  }

  get isDeclineLoading() {
    return this.isDeciding && this.choice === 'decline';
  }

  get error(): string | undefined {
    if (this.decision.error) return this.decision.error;
    return this.isCardUnknown ? this.t('cards:threeDs.errors.cardError') : undefined;
  }

  protected get failure() {
    return this.t(`cards:threeDs.errors.${this.choice ?? 'confirm'}Error`);
  }

  confirm = () => this.choose('confirm');
  decline = () => this.choose('decline');

  initCardInfo = async (): Promise<void> => {
    runInAction(() => {
      this.cardBudgetLeft = undefined;
      this.cardData = undefined;
      this.isCardUnknown = false;
    });
    const { challenge } = this.threeDsChallengeStore;
    if (!challenge) return;
    await this.lookUp.run(
      () => this.getCard(challenge),
      (card) => {
        this.isCardUnknown = !card;
        if (!card) return;
        this.cardBudgetLeft = formatAmount(card.budgetLeft, card.currency);
        this.cardData = [card.name, card.lastDigits].filter(Boolean).join(', ');
      },
    );
  };

  /** After a decision the next challenge takes the place of the last one; without one the screen closes. */
  onClose = async (): Promise<void> => {
    try {
      await this.threeDsChallengeStore.handleLastPendingChallenge();
    } catch (error) {
      // The decision has been taken all the same.
      reportError(error);
    }
  };

  override dispose() {
    super.dispose();
    this.lookUp.cancel();
  }

  protected override onItemChange() {
    this.initCardInfo().catch(reportError);
  }

  private choose(choice: Choice): Promise<void> {
    return this.decide(async () => {
      runInAction(() => (this.choice = choice));
      try {
        await this.threeDsChallengeStore[choice](this.authContext);
      } catch (error) {
        reportError(
          new Error(`Error thrown in ThreeDsChallengeScreenStore.${choice}`, { cause: error }),
        );
        throw error;
      }
      await this.onClose();
    });
  }

  private async getCard({ accountId, cardId }: ThreeDsChallengeRecord) {
    try {
      return await this.cardStore.getCard(accountId, true, cardId);
    } catch (error) {
      if (statusOf(error) === 404) return undefined;
      throw error;
    }
  }
}
