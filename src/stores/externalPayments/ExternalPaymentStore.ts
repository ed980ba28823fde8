import type { AccountStore } from '#/access/AccountStore';
import type {
  ExternalPaymentRecord,
  BulkExternalPaymentRecord,
} from '#/contracts/records/payments';
import type { ConfirmationNotification } from '#/stores/confirmations/ConfirmationKind';
import { PaymentConfirmationStore } from '#/stores/confirmations/PaymentConfirmationStore';
import { whileWaiting } from '#/stores/confirmations/whileWaiting';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Payments from the company's own bank account that the user must confirm. */
export class ExternalPaymentStore extends PaymentConfirmationStore<
  ExternalPaymentRecord,
  BulkExternalPaymentRecord
> {
  constructor(
    accountStore: AccountStore,
    expenseStore: ExpenseStore,
    navigationStore: NavigationStore,
    systemStore: SystemStore,
  ) {
    super(accountStore, expenseStore, systemStore, {
      single: {
        accountIdField: 'corvaneAccountId',
        idField: 'externalPaymentId',
        incompleteMessage: "External payment notification doesn't have all required properties",
        load: ({ externalPaymentService }, id) => whileWaiting(externalPaymentService.getById(id)),
        approve: (attempt, { externalPaymentService }, id) =>
          externalPaymentService.approveExternalPayment(attempt, id),
        reject: (attempt, { externalPaymentService }, id) =>
          externalPaymentService.rejectExternalPayment(attempt, id),
        openScreen: () => navigationStore.openExternalPaymentConfirmation(),
      },
      bulk: {
        accountIdField: 'corvaneAccountId',
        idField: 'bulkExternalPaymentId',
        incompleteMessage:
          "Bulk external payment notification doesn't have all required properties",
        load: ({ externalPaymentService }, id) =>
          whileWaiting(externalPaymentService.getBulkPaymentById(id)),
        approve: (attempt, { externalPaymentService }, id) =>
          externalPaymentService.approveBulkExternalPayment(attempt, id),
        reject: (attempt, { externalPaymentService }, id) =>
          externalPaymentService.rejectBulkExternalPayment(attempt, id),
        openScreen: () => navigationStore.openBulkExternalPaymentConfirmation(),
      },
      getPending: ({ externalPaymentService }) =>
        externalPaymentService.getAllUserAccountsPendingConfirmation(),
    });
  }

  get externalPaymentId() {
    return this.single.current?.id;
  }

  get bulkExternalPaymentId() {
    return this.bulk.current?.id;
  }

  handleExternalPaymentConfirmNotification = (data: ConfirmationNotification) =>
    this.single.handle(data);
  handleBulkExternalPaymentConfirmNotification = (data: ConfirmationNotification) =>
    this.bulk.handle(data);
}
