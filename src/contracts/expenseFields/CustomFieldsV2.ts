/*
 * Holds the string constants for custom fields: their kind, where suggestions come from, and a
 * permission. Each object shares its name with a type derived from it, so one import serves both.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CustomFieldType = {
  Dynamic: 'dynamic',
  Fixed: 'fixed',
  TextInput: 'text_input',
} as const;
export type CustomFieldType = ValueOf<typeof CustomFieldType>;

export const CustomFieldSuggestionSource = {
  Employee: 'employee',
  Supplier: 'supplier',
  PaymentType: 'paymentType',
} as const;
export type CustomFieldSuggestionSource = ValueOf<typeof CustomFieldSuggestionSource>;

export const CustomFieldPermission = {
  Accounting: 'accounting',
  None: 'none',
} as const;
export type CustomFieldPermission = ValueOf<typeof CustomFieldPermission>;
