import type { AccountStore } from '#/access/AccountStore';
import type { BalancePaymentRecord, BulkBalancePaymentRecord } from '#/contracts/records/payments';
import { PaymentConfirmationStore } from '#/stores/confirmations/PaymentConfirmationStore';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Payments out of the company's balances that the user must confirm. */
export class BalancePaymentStore extends PaymentConfirmationStore<
  BalancePaymentRecord,
  BulkBalancePaymentRecord
> {
  constructor(
    accountStore: AccountStore,
    expenseStore: ExpenseStore,
    navigationStore: NavigationStore,
    systemStore: SystemStore,
  ) {
    super(accountStore, expenseStore, systemStore, {
      single: {
        accountIdField: 'accountId',
        idField: 'paymentId',
        incompleteMessage: "Balance payment notification doesn't have all required properties",
        load: ({ balancePaymentService }, id) => balancePaymentService.getById(id),
        approve: ({ balancePaymentService }, id) => balancePaymentService.approveBalancePayment(id),
        reject: ({ balancePaymentService }, id) => balancePaymentService.rejectBalancePayment(id),
        openScreen: () => navigationStore.openBalancePaymentConfirmation(),
      },
      bulk: {
        accountIdField: 'accountId',
        idField: 'bulkPaymentId',
        incompleteMessage: "Bulk balance payment notification doesn't have all required properties",
        load: ({ balancePaymentService }, id) => balancePaymentService.getBulkPaymentById(id),
        approve: ({ balancePaymentService }, id) =>
          balancePaymentService.approveBulkBalancePayment(id),
        reject: ({ balancePaymentService }, id) =>
          balancePaymentService.rejectBulkBalancePayment(id),
        openScreen: () => navigationStore.openBulkBalancePaymentConfirmation(),
      },
      getPending: ({ balancePaymentService }) =>
        balancePaymentService.getAllUserAccountsPendingConfirmation(),
    });
  }

  get paymentId() {
    return this.single.id;
  }

  get bulkPaymentId() {
    return this.bulk.id;
  }

  handleBalancePaymentConfirmNotification = this.single.handle;
  handleBulkBalancePaymentConfirmNotification = this.bulk.handle;
}
