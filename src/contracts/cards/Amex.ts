export * as Accounts from '#/contracts/RecordsOnly';
export * as LinkCards from '#/contracts/RecordsOnly';
