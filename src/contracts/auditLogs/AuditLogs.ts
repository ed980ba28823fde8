export * as CardRequests from '#/contracts/auditLogs/cardRequestActions';
export * as ExpenseRequests from '#/contracts/auditLogs/expenseRequestActions';
