/*
 * Names what a supplier's audit log can record: the action taken and the property concerned.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Values are dotted paths that start with "supplier" and end with the verb, as in
 * "supplier.bank_accounts.change". Changes to expense fields and custom fields have their own
 * actions, apart from "supplier.edit".
 */
export const AuditLogAction = {
  SupplierCreate: 'supplier.create',
  SupplierEdit: 'supplier.edit',
  SupplierDelete: 'supplier.delete',
  SupplierExpenseFieldChange: 'supplier.expense_field.change',
  SupplierCustomFieldChange: 'supplier.custom_field.change',
  SupplierBankAccountsCreate: 'supplier.bank_accounts.create',
  SupplierBankAccountsChange: 'supplier.bank_accounts.change',
  SupplierBankAccountsDelete: 'supplier.bank_accounts.delete',
} as const;
export type AuditLogAction = ValueOf<typeof AuditLogAction>;

/**
 * Covers properties of the supplier and of its bank accounts in one flat list, so a name alone,
 * such as "country", doesn't tell which of the two it belongs to. The value "custom_fields" is
 * plural, while the matching action uses "custom_field".
 */
export const AuditLogPropName = {
  AccountHolder: 'account_holder',
  AccountNumber: 'account_number',
  AccountType: 'account_type',
  Address: 'address',
  BicSwift: 'bic_swift',
  City: 'city',
  Country: 'country',
  ContactName: 'contact_name',
  ContactEmail: 'contact_email',
  ContactPhone: 'contact_phone',
  Currency: 'currency',
  CustomFields: 'custom_fields',
  ExpenseCategoryId: 'expense_category_id',
  ExpenseTaxRateCode: 'expense_tax_rate_code',
  ExternalId: 'external_id',
  ExternalSource: 'external_source',
  ExternalError: 'external_error',
  Iban: 'iban',
  IsExpenseCategorizationSuggested: 'is_expense_categorization_suggested',
  Name: 'name',
  PaymentScheme: 'payment_scheme',
  PostalCode: 'postal_code',
  RoutingNumber: 'routing_number',
  SortCode: 'sort_code',
  Status: 'status',
  TaxId: 'tax_id',
} as const;
export type AuditLogPropName = ValueOf<typeof AuditLogPropName>;
