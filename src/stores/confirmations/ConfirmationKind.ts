import type { AppAuthContext } from '#/contracts/records/threeDs';
import type { AccountServices } from '#/services/AccountServices';
import type { Attempt } from '#/services/http/sendOnce';
import type { PushNotificationData } from '#/stores/notifications/PushNotifications';

/** What a push message or the live feed says of something that waits for the user's decision. */
export type ConfirmationNotification = Partial<PushNotificationData>;

export type Choice = 'approve' | 'reject';

type Send = (
  attempt: Attempt,
  services: AccountServices,
  id: string,
  authContext?: AppAuthContext,
) => Promise<void>;

/** In what one kind of item that the user must confirm differs from the others. */
export interface ConfirmationKind<Item> extends Record<Choice, Send> {
  /** Where a notification names the account and what waits in it. */
  accountIdField: keyof ConfirmationNotification;
  idField: keyof ConfirmationNotification;
  incompleteMessage: string;
  /** Absent once it no longer waits. */
  load: (services: AccountServices, id: string) => Promise<Item | undefined>;
  openScreen: () => void;
  /** After a decision: offers what else the platform knows of, if it tells. */
  findMore?: () => Promise<unknown>;
}
