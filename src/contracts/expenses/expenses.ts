/*
 * Gathers the general constants of expenses: states, payment types, attachments, sources of
 * updates and kinds of records and errors. Some names also occur in neighbouring modules with
 * other values, so the import path decides which set is meant.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Lower-case values that describe the life of an expense; Report.ts has an ExpenseStatus about
 * review instead.
 */
export const ExpenseStatus = {
  Archived: 'archived',
  Draft: 'draft',
  Ready: 'ready',
  Deleted: 'deleted',
} as const;
export type ExpenseStatus = ValueOf<typeof ExpenseStatus>;

export const ExpensePaymentType = {
  Bank: 'bank',
  Card: 'card',
  Cash: 'cash',
  CashInAdvance: 'cashInAdvance',
  Mileage: 'mileage',
  Reimbursable: 'reimbursable',
  PerDiem: 'perDiem',
} as const;
export type ExpensePaymentType = ValueOf<typeof ExpensePaymentType>;

/** Pickers offer the kinds in this order. */
export const AttachmentType = {
  Invoice: 'invoice',
  Receipt: 'receipt',
} as const;
export type AttachmentType = ValueOf<typeof AttachmentType>;

/**
 * Written with underscores, so 'balance_payment' here is not the 'balance-payment' of
 * ExternalRecordType.
 */
export const ExpenseUpdateSource = {
  ApprovalRequest: 'approval_request',
  AutoTagging: 'auto_tagging',
  BalancePayment: 'balance_payment',
  DataExtraction: 'data_extraction',
  ExternalPayment: 'external_payment',
  ExternalProof: 'external_proof',
  PurchaseOrder: 'purchase_order',
  SupplierManagement: 'supplier_management',
  FieldSuggestion: 'field_suggestion',
  Transaction: 'transaction',
  User: 'user',
} as const;
export type ExpenseUpdateSource = ValueOf<typeof ExpenseUpdateSource>;

/**
 * Has no 'calculated', which Report.ts allows, so a provider from there may not fit this type.
 */
export const FxRateProvider = {
  Ecb: 'ecb',
  Fixed: 'fixed',
  Currencylayer: 'currencylayer',
} as const;
export type FxRateProvider = ValueOf<typeof FxRateProvider>;

/**
 * Name and encoding belong together: changing either makes new hashes differ from earlier ones. A
 * SHA-256 digest is 32 bytes, which base64 writes as 44 case-sensitive characters.
 */
export const ExpenseHashAlgorithm = { name: 'sha256', digest: 'base64' } as const;

/**
 * ExpenseAndPayment is a value of its own, so a check for 'expense' alone misses it.
 */
export const EntityType = {
  Expense: 'expense',
  Payment: 'payment',
  ExpenseAndPayment: 'expense-and-payment',
} as const;
export type EntityType = ValueOf<typeof EntityType>;

export const ExternalRecordType = {
  AtmFee: 'atm-fee',
  BalancePayment: 'balance-payment',
  ExternalPayment: 'external-payment',
  Expense: 'expense',
  FxFee: 'fx-fee',
  LinkedCardTransaction: 'linked-card-transaction',
  PosFee: 'pos-fee',
  Transaction: 'transaction',
  Transfer: 'transfer',
} as const;
export type ExternalRecordType = ValueOf<typeof ExternalRecordType>;

export const ExpenseErrorType = {
  Webhook: 'webhook',
  DuplicateInvoices: 'duplicate-invoices',
  Payment: 'payment',
} as const;
export type ExpenseErrorType = ValueOf<typeof ExpenseErrorType>;
