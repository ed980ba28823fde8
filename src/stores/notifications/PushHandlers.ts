import type { PushNotificationData } from '#/stores/notifications/PushNotifications';

type Handler = (data: PushNotificationData) => Promise<void> | void;
type Handles<Names extends string> = Record<Names, Handler>;

// The handlers that `NotificationStore` needs from the other stores.

export interface UserPushes {
  onPushChallengeReceived: Handler;
  onPushTokenChange(token: string): Promise<void>;
  /** Registers a callback that runs before each sign-out, while the session is still valid. */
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
