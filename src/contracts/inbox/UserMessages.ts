export * as Filters from '#/contracts/inbox/inboxFilters';
export { UserMessageType } from '#/contracts/inbox/userMessageType';
export * as Expense from '#/contracts/RecordsOnly';
export * as TriageEmail from '#/contracts/RecordsOnly';
export * as Atm from '#/contracts/RecordsOnly';
export * as Fund from '#/contracts/RecordsOnly';
export * as PurchaseOrder from '#/contracts/RecordsOnly';
export * as NewCard from '#/contracts/RecordsOnly';
