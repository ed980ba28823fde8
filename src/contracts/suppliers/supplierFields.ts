/*
 * Tells built-in supplier expense fields from custom ones, names the built-in ones, and gives the
 * outcomes of a supplier lookup.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const SupplierExpenseFieldType = {
  BuiltIn: 'built_in',
  CustomField: 'custom_field',
} as const;
export type SupplierExpenseFieldType = ValueOf<typeof SupplierExpenseFieldType>;

export const SupplierExpenseBuiltInField = {
  Category: 'category',
  TaxRate: 'tax_rate',
} as const;
export type SupplierExpenseBuiltInField = ValueOf<typeof SupplierExpenseBuiltInField>;

/**
 * Refers to the same object, so a field added above appears under both names. The type needs its
 * own alias because a constant's alias doesn't carry it.
 */
export const SupplierBuiltInField = SupplierExpenseBuiltInField;
export type SupplierBuiltInField = SupplierExpenseBuiltInField;

export const SupplierLookupStatus = {
  Found: 'found',
  NotFound: 'not_found',
} as const;
export type SupplierLookupStatus = ValueOf<typeof SupplierLookupStatus>;
