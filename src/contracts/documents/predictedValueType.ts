/*
 * Names the kinds of value that a prediction can have. Some strings equal a `TokenField`, such as
 * `swift`, but others don't: `vat_number` here is `supplier_vat` there.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const PredictedValueType = {
  Amount: 'amount',
  Date: 'date',
  TaxRate: 'tax_rate',
  SupplierName: 'supplier_name',
  VatNumber: 'vat_number',
  DocumentNumber: 'document_number',
  Iban: 'iban',
  SortCode: 'sort_code',
  AccountNumber: 'account_number',
  Swift: 'swift',
  Quantity: 'quantity',
  Email: 'email',
  Phone: 'phone',
  Address: 'address',
  Website: 'website',
  Other: 'other',
} as const;
export type PredictedValueType = ValueOf<typeof PredictedValueType>;
