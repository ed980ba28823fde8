import type { PushNotificationData } from '#/stores/notifications/PushNotifications';

type Handler = (data: PushNotificationData) => Promise<void> | void;
type Handles<Names extends string> = Record<Names, Handler>;

// What the stores offer that push messages are about.

export interface UserPushes {
  onPushChallengeReceived: Handler;
  onPushTokenChange(token: string): Promise<void>;
  /** Lets a store act before the session ends, for as long as the app's stores live. */
  onUserSignOut(callback: () => Promise<unknown>): void;
}

export type CardPushes = Handles<
  | 'handleCardExpiringNotification'
  | 'handleCardBlockedNotification'
  | 'handleCardClosedNotification'
  | 'handleDigitalWalletTokenRejected'
  | 'handleTransactionFailedNotification'
  | 'handleLinkedCardExpiringNotification'
  | 'handleLinkedCardBlockedNotification'
  | 'handleLinkedCardClosedNotification'
>;

export type ExpensePushes = Handles<
  | 'handleNewExpenseNotification'
  | 'handleAwaitingExpensesNotification'
  | 'handleExpensesPaidNotification'
>;

export type InboxPushes = Handles<
  | 'handleFundRequestNotification'
  | 'handleAtmRequestNotification'
  | 'handleCardRequestNotification'
  | 'handleExpenseRequestReturnedNotification'
>;

export type BalancePaymentPushes = Handles<
  'handleBalancePaymentConfirmNotification' | 'handleBulkBalancePaymentConfirmNotification'
>;

export type ExternalPaymentPushes = Handles<
  'handleExternalPaymentConfirmNotification' | 'handleBulkExternalPaymentConfirmNotification'
>;

export interface BalanceWithdrawalPushes {
  handleNotification(
    accountId?: string,
    requestId?: string,
    type?: PushNotificationData['type'],
  ): Promise<void>;
}

export type BankAccountPushes = Handles<'handleBankAccountChangedNotification'>;

export type ThreeDsChallengePushes = Handles<'handleThreeDsChallengeConfirmNotification'>;
