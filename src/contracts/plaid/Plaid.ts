export * from '#/contracts/plaid/demoAccounts';
export * from '#/contracts/plaid/errorCodes';
