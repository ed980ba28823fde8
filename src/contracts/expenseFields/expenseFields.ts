/*
 * Names the built-in expense fields and the settings around them: what modified a field, where
 * suggestions come from and how defaults are chosen. Each constant object is paired with a type of
 * the same name, so a new entry reaches both. The code depends on the string values, which do not
 * always mirror their keys.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * DocumentType is the entry whose value departs from its key: it reads 'document_attachment_type',
 * so the string can't be derived from the name.
 */
export const BuiltInExpenseField = {
  Note: 'note',
  Category: 'category',
  DocumentHasProof: 'document_has_proof',
  DocumentDate: 'document_date',
  DocumentType: 'document_attachment_type',
  Discount: 'discount',
  ServicePeriod: 'service_period',
  Supplier: 'supplier',
  TaxRate: 'tax_rate',
  DocumentNumber: 'document_number',
  DueDate: 'due_date',
  Amortization: 'amortization',
} as const;
export type BuiltInExpenseField = ValueOf<typeof BuiltInExpenseField>;

/**
 * Maps a field's string to itself, so a lookup by field gives the field back, or undefined for one
 * that isn't listed. Freezing also blocks changes at run time, which as const alone does not.
 */
export const BUILT_IN_SUGGESTED_FIELDS = Object.freeze({
  [BuiltInExpenseField.Category]: BuiltInExpenseField.Category,
} as const);

/**
 * Three values are shorter than their keys: 'suggestion', 'extraction' and 'prediction'.
 * ExpenseUpdateSource writes the first two as 'field_suggestion' and 'data_extraction', so the two
 * sets can't be compared directly.
 */
export const ExpenseFieldModifierType = {
  AutoTagging: 'auto_tagging',
  Payment: 'payment',
  UserPayment: 'user_payment',
  User: 'user',
  MileageComputed: 'mileage_computed',
  PerDiemComputed: 'per_diem_computed',
  ExternalProof: 'external_proof',
  Transaction: 'transaction',
  TransactionSuggestion: 'transaction_suggestion',
  PurchaseOrder: 'purchase_order',
  SupplierManagement: 'supplier_management',
  FieldSuggestion: 'suggestion',
  DataExtraction: 'extraction',
  DataPrediction: 'prediction',
  DocumentClear: 'document_clear',
  PaymentClear: 'payment_clear',
  UserClear: 'user_clear',
  System: 'system',
  CorvaneTeam: 'corvane_team',
} as const;
export type ExpenseFieldModifierType = ValueOf<typeof ExpenseFieldModifierType>;

export const ExpenseFieldType = {
  Own: 'own',
  CustomV2: 'custom_v2',
} as const;
export type ExpenseFieldType = ValueOf<typeof ExpenseFieldType>;

export const FieldSuggestionScope = {
  Global: 'global',
  Account: 'account',
} as const;
export type FieldSuggestionScope = ValueOf<typeof FieldSuggestionScope>;

export const ExistingStrategies = {
  DEFAULT: 'default',
} as const;
export type ExistingStrategies = ValueOf<typeof ExistingStrategies>;

/**
 * None is a real string, 'none', and therefore truthy; test for it by comparison.
 */
export const SuggestionsStrategy = {
  None: 'none',
  FieldSuggestions: 'field_suggestions',
  OneDefaultValue: 'one_default_value',
  Supplier: 'supplier',
  Employee: 'employee',
} as const;
export type SuggestionsStrategy = ValueOf<typeof SuggestionsStrategy>;

export const ExpenseFieldsType = {
  BuiltIn: 'built_in',
  CustomField: 'custom_field',
} as const;
export type ExpenseFieldsType = ValueOf<typeof ExpenseFieldsType>;

export const DefaultValueType = {
  Value: 'value',
  TeamDefault: 'team_default',
  None: 'none',
} as const;
export type DefaultValueType = ValueOf<typeof DefaultValueType>;

export const ExpenseFieldsDefaultConfigurationField = {
  Teams: 'teams',
  Employee: 'employee',
} as const;
export type ExpenseFieldsDefaultConfigurationField = ValueOf<
  typeof ExpenseFieldsDefaultConfigurationField
>;
