import type { AccountStore } from '#/access/AccountStore';
import type { BalancePaymentRecord, BulkBalancePaymentRecord } from '#/contracts/records/payments';
import type { ConfirmationNotification } from '#/stores/confirmations/ConfirmationKind';
import { PaymentConfirmationStore } from '#/stores/confirmations/PaymentConfirmationStore';
import { whileWaiting } from '#/stores/confirmations/whileWaiting';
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
        load: ({ balancePaymentService }, id) => whileWaiting(balancePaymentService.getById(id)),
        approve: (attempt, { balancePaymentService }, id) =>
          balancePaymentService.approveBalancePayment(attempt, id),
        reject: (attempt, { balancePaymentService }, id) =>
          balancePaymentService.rejectBalancePayment(attempt, id),
        openScreen: () => navigationStore.openBalancePaymentConfirmation(),
      },
      bulk: {
        accountIdField: 'accountId',
        idField: 'bulkPaymentId',
        incompleteMessage: "Bulk balance payment notification doesn't have all required properties",
        load: ({ balancePaymentService }, id) =>
          whileWaiting(balancePaymentService.getBulkPaymentById(id)),
        approve: (attempt, { balancePaymentService }, id) =>
          balancePaymentService.approveBulkBalancePayment(attempt, id),
        reject: (attempt, { balancePaymentService }, id) =>
          balancePaymentService.rejectBulkBalancePayment(attempt, id),
        openScreen: () => navigationStore.openBulkBalancePaymentConfirmation(),
      },
      getPending: ({ balancePaymentService }) =>
        balancePaymentService.getAllUserAccountsPendingConfirmation(),
    });
  }

  get paymentId() {
    return this.single.current?.id;
  }

  get bulkPaymentId() {
    return this.bulk.current?.id;
  }

  handleBalancePaymentConfirmNotification = (data: ConfirmationNotification) =>
    this.single.handle(data);
  handleBulkBalancePaymentConfirmNotification = (data: ConfirmationNotification) =>
    this.bulk.handle(data);
}
