/*
 * Lists the actions that can be logged for an expense, as dotted strings that run from the general
 * to the specific. Data adds the values that go with one of them.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The seven `expense.request.` strings also appear in expenseRequestActions, and both lists have
 * to change together. Payment exports have a prefix of their own: a test for `expense.export.`
 * matches 'expense.export.failed' but not 'expense.payment.export.failed'.
 */
export const Action = {
  ExpenseCreate: 'expense.create',
  ExpenseUpdate: 'expense.update',
  ExpenseAddToSubscription: 'expense.addToSubscription',
  ExpenseRemoveFromSubscription: 'expense.removeFromSubscription',
  ExpenseDocumentUpload: 'expense.document.upload',
  ExpenseDocumentDelete: 'expense.document.delete',
  ExpenseDocumentDownload: 'expense.document.download',
  ExpensePaid: 'expense.paid',
  ExpenseUnpaid: 'expense.unpaid',
  ExpenseSplit: 'expense.split',
  ExpenseMerge: 'expense.merge',
  ExpenseLineItemUpdate: 'expense.lineItem.update',
  ExpenseLineItemMergeToSingleLine: 'expense.lineItem.mergeToSingleLine',
  ExpenseRequestCreate: 'expense.request.create',
  ExpenseRequestApprove: 'expense.request.approve',
  ExpenseRequestAutoApprove: 'expense.request.autoApprove',
  ExpenseRequestReject: 'expense.request.reject',
  ExpenseRequestReturn: 'expense.request.return',
  ExpenseRequestRecall: 'expense.request.recall',
  ExpenseRequestCancel: 'expense.request.cancel',
  ExpenseExportInitiated: 'expense.export.initiated',
  ExpenseExportScheduled: 'expense.export.scheduled',
  ExpenseExportFinalized: 'expense.export.finalized',
  ExpenseExportFailed: 'expense.export.failed',
  ExpenseExportSetExternalId: 'expense.export.setExternalId',
  ExpenseExportDownloaded: 'expense.export.downloaded',
  ExpensePaymentExportInitiated: 'expense.payment.export.initiated',
  ExpensePaymentExportFinalized: 'expense.payment.export.finalized',
  ExpensePaymentExportFailed: 'expense.payment.export.failed',
  ExpensePaymentExportSetExternalId: 'expense.payment.export.setExternalId',
} as const;
export type Action = ValueOf<typeof Action>;

/**
 * Nested one level deeper than the other constants, with the reasons grouped under the key of
 * their action: Data.ExpenseExportScheduledReason.RateLimit is 'rateLimit'. No type of the same
 * name is exported.
 */
export const Data = {
  ExpenseExportScheduledReason: {
    ConnectionIssue: 'connectionIssue',
    RateLimit: 'rateLimit',
  },
} as const;
