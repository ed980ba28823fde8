export * as Accounts from '#/contracts/wise/accounts';
export * as Quotes from '#/contracts/wise/quotes';
export * as Recipients from '#/contracts/RecordsOnly';
export * as Transfers from '#/contracts/RecordsOnly';
export * as Validation from '#/contracts/RecordsOnly';
export * as WiseFormSchema from '#/contracts/RecordsOnly';
