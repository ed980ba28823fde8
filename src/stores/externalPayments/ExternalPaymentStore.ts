import type { AccountStore } from '#/access/AccountStore';
import type {
  ExternalPaymentRecord,
  BulkExternalPaymentRecord,
} from '#/contracts/records/payments';
import { PaymentConfirmationStore } from '#/stores/confirmations/PaymentConfirmationStore';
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
        load: ({ externalPaymentService }, id) => externalPaymentService.getById(id),
        approve: ({ externalPaymentService }, id) =>
          externalPaymentService.approveExternalPayment(id),
        reject: ({ externalPaymentService }, id) =>
          externalPaymentService.rejectExternalPayment(id),
        openScreen: () => navigationStore.openExternalPaymentConfirmation(),
      },
      bulk: {
        accountIdField: 'corvaneAccountId',
        idField: 'bulkExternalPaymentId',
        incompleteMessage:
          "Bulk external payment notification doesn't have all required properties",
        load: ({ externalPaymentService }, id) => externalPaymentService.getBulkPaymentById(id),
        approve: ({ externalPaymentService }, id) =>
          externalPaymentService.approveBulkExternalPayment(id),
        reject: ({ externalPaymentService }, id) =>
          externalPaymentService.rejectBulkExternalPayment(id),
        openScreen: () => navigationStore.openBulkExternalPaymentConfirmation(),
      },
      getPending: ({ externalPaymentService }) =>
        externalPaymentService.getAllUserAccountsPendingConfirmation(),
    });
  }

  get externalPaymentId() {
    return this.single.id;
  }

  get bulkExternalPaymentId() {
    return this.bulk.id;
  }

  handleExternalPaymentConfirmNotification = this.single.handle;
  handleBulkExternalPaymentConfirmNotification = this.bulk.handle;
}
