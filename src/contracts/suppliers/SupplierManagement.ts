export * as SupplierBankAccounts from '#/contracts/suppliers/supplierBankAccounts';
export * as Suppliers from '#/contracts/suppliers/suppliers';
export * as SupplierCustomFields from '#/contracts/suppliers/supplierCustomFields';
export * as AuditLogs from '#/contracts/suppliers/supplierAuditLogs';
