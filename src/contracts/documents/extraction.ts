/*
 * Provides the vocabulary of document extraction and the means to translate it. Extracted fields
 * arrive under token or categorical names, key maps sort the token names into groups, and
 * `getFieldNameFromTokenField` turns some of them into the dotted names of `FieldName`. The rest
 * covers the sources of extracted data, the providers of dataset labels and the request paths.
 */
import { routePath, type RouteParams } from '#/contracts/routePath';
import type { ValueOf } from '#/contracts/ValueOf';

export { AttachmentType } from '#/contracts/expenses/expenses';

/** What the platform's document extraction can find on a receipt or invoice. */
export const TokenField = {
  AccountNumber: 'account_number',
  AmountDue: 'amount_due',
  BillingAddress: 'billing_address',
  BillingToName: 'billing_to_name',
  CustomerAddress: 'customer_address',
  CustomerEmail: 'customer_email',
  CustomerName: 'customer_name',
  CustomerNumber: 'customer_number',
  CustomerPhone: 'customer_phone',
  CustomerVat: 'customer_vat',
  CustomerWebsite: 'customer_website',
  DiscountAmount: 'discount_amount',
  DocumentDate: 'document_date',
  DocumentNumber: 'document_number',
  DueDate: 'due_date',
  LineItemAmount: 'line_item/amount',
  LineItemDescription: 'line_item/description',
  LineItemPaymentDate: 'line_item/payment_date',
  LineItemProductCode: 'line_item/product_code',
  LineItemQuantity: 'line_item/quantity',
  LineItemTaxAmount: 'line_item/tax_amount',
  LineItemTaxRate: 'line_item/tax_rate',
  LineItemUnit: 'line_item/unit',
  LineItemUnitPrice: 'line_item/unit_price',
  NetAmount: 'net_amount',
  PaymentTerms: 'payment_terms',
  PurchaseOrder: 'purchase_order',
  ShipToName: 'ship_to_name',
  SingleTaxAmount: 'single_tax_amount',
  SortCode: 'sort_code',
  SubscriptionEndDate: 'subscription_end_date',
  SubscriptionStartDate: 'subscription_start_date',
  SupplierAddress: 'supplier_address',
  SupplierEmail: 'supplier_email',
  SupplierIban: 'supplier_iban',
  SupplierLogo: 'supplier_logo',
  SupplierName: 'supplier_name',
  SupplierPaymentRef: 'supplier_payment_ref',
  SupplierPhone: 'supplier_phone',
  SupplierRegistration: 'supplier_registration',
  SupplierVat: 'supplier_vat',
  SupplierWebsite: 'supplier_website',
  Swift: 'swift',
  TipAmount: 'tip_amount',
  TotalAmount: 'total_amount',
  TotalTaxAmount: 'total_tax_amount',
  VatRate: 'vat_rate',
} as const;
export type TokenField = ValueOf<typeof TokenField>;

/**
 * None of these strings occurs in `TokenField`, which lets both sets serve as keys of the one map
 * in `FIELD_NAMES`.
 */
export const CategoricalField = {
  SupplierCountry: 'supplier_country',
  DocumentType: 'document_type',
  Currency: 'currency',
} as const;
export type CategoricalField = ValueOf<typeof CategoricalField>;

/**
 * Maps each field to itself, which gives a run-time lookup and a narrow key type in one. The ten
 * fields are the same token fields that `FIELD_NAMES` translates.
 */
export const ScorableTokenFieldKeyMap = {
  [TokenField.DocumentDate]: TokenField.DocumentDate,
  [TokenField.DocumentNumber]: TokenField.DocumentNumber,
  [TokenField.DueDate]: TokenField.DueDate,
  [TokenField.SupplierAddress]: TokenField.SupplierAddress,
  [TokenField.SupplierIban]: TokenField.SupplierIban,
  [TokenField.SupplierName]: TokenField.SupplierName,
  [TokenField.SupplierVat]: TokenField.SupplierVat,
  [TokenField.Swift]: TokenField.Swift,
  [TokenField.TotalAmount]: TokenField.TotalAmount,
  [TokenField.TotalTaxAmount]: TokenField.TotalTaxAmount,
} as const;

/**
 * A field may belong to several groups: the IBAN, the SWIFT code and the supplier address are
 * scorable as well.
 */
export const PaymentDetailsTokenFieldKeyMap = {
  [TokenField.AccountNumber]: TokenField.AccountNumber,
  [TokenField.SortCode]: TokenField.SortCode,
  [TokenField.SupplierIban]: TokenField.SupplierIban,
  [TokenField.Swift]: TokenField.Swift,
  [TokenField.SupplierAddress]: TokenField.SupplierAddress,
} as const;

/**
 * Decides what `isDateField` accepts, so a new date token has to be added here as well as to
 * `TokenField`.
 */
export const DateFieldKeyMap = {
  [TokenField.DocumentDate]: TokenField.DocumentDate,
  [TokenField.DueDate]: TokenField.DueDate,
  [TokenField.LineItemPaymentDate]: TokenField.LineItemPaymentDate,
  [TokenField.SubscriptionEndDate]: TokenField.SubscriptionEndDate,
  [TokenField.SubscriptionStartDate]: TokenField.SubscriptionStartDate,
} as const;

/**
 * Covers all tokens that start with `line_item/`. The group is this list and not the prefix, so a
 * new line item token must be entered here too.
 */
export const LineItemFieldKeyMap = {
  [TokenField.LineItemAmount]: TokenField.LineItemAmount,
  [TokenField.LineItemDescription]: TokenField.LineItemDescription,
  [TokenField.LineItemPaymentDate]: TokenField.LineItemPaymentDate,
  [TokenField.LineItemProductCode]: TokenField.LineItemProductCode,
  [TokenField.LineItemQuantity]: TokenField.LineItemQuantity,
  [TokenField.LineItemTaxAmount]: TokenField.LineItemTaxAmount,
  [TokenField.LineItemTaxRate]: TokenField.LineItemTaxRate,
  [TokenField.LineItemUnit]: TokenField.LineItemUnit,
  [TokenField.LineItemUnitPrice]: TokenField.LineItemUnitPrice,
} as const;

/**
 * Looks at own keys only, so `toString` gives false, where the `in` operator would find it on the
 * prototype. `due_date` gives true and `net_amount` false.
 */
export function isDateField(field: string): field is keyof typeof DateFieldKeyMap {
  return Object.hasOwn(DateFieldKeyMap, field);
}

/**
 * Not exclusive with `isDateField`: `line_item/payment_date` passes both, so the order matters
 * when a caller branches on the two.
 */
export function isLineItemField(field: string): field is keyof typeof LineItemFieldKeyMap {
  return Object.hasOwn(LineItemFieldKeyMap, field);
}

/**
 * The part before the dot groups the fields, and it can differ from what the token name suggests:
 * the supplier's IBAN is under `paymentData`, not `supplier`.
 */
export const FieldName = {
  DocumentType: 'document.type',
  DocumentDate: 'document.date',
  DocumentNumber: 'document.number',
  DueDate: 'paymentData.dueDate',
  Iban: 'paymentData.iban',
  Swift: 'paymentData.swift',
  TotalAmount: 'reconciliation.totalAmount',
  TaxAmount: 'reconciliation.taxAmount',
  Currency: 'reconciliation.currency',
  SupplierVat: 'supplier.vat',
  SupplierCountry: 'supplier.country',
  SupplierName: 'supplier.name',
  SupplierAddress: 'supplier.address',
} as const;
export type FieldName = ValueOf<typeof FieldName>;

/**
 * No entry of `FIELD_NAMES` leads to these names. The tokens `account_number` and `sort_code`
 * exist, but translating them gives undefined.
 */
export const FieldNameAdditional = {
  AccountNumber: 'paymentData.accountNumber',
  RoutingNumber: 'paymentData.routingNumber',
  SortCode: 'paymentData.sortCode',
} as const;
export type FieldNameAdditional = ValueOf<typeof FieldNameAdditional>;

/**
 * Typed with string keys so that it can be asked about any name without a cast. Every `FieldName`
 * is the target of exactly one entry.
 */
const FIELD_NAMES = new Map<string, FieldName>([
  [TokenField.SupplierVat, FieldName.SupplierVat],
  [TokenField.DocumentNumber, FieldName.DocumentNumber],
  [TokenField.DocumentDate, FieldName.DocumentDate],
  [TokenField.DueDate, FieldName.DueDate],
  [TokenField.TotalAmount, FieldName.TotalAmount],
  [TokenField.TotalTaxAmount, FieldName.TaxAmount],
  [TokenField.SupplierName, FieldName.SupplierName],
  [TokenField.Swift, FieldName.Swift],
  [TokenField.SupplierIban, FieldName.Iban],
  [TokenField.SupplierAddress, FieldName.SupplierAddress],
  [CategoricalField.Currency, FieldName.Currency],
  [CategoricalField.DocumentType, FieldName.DocumentType],
  [CategoricalField.SupplierCountry, FieldName.SupplierCountry],
]);

/**
 * `total_tax_amount` gives `reconciliation.taxAmount`. A name without an entry, such as
 * `tip_amount` or any line item token, gives undefined, which the caller has to handle.
 */
export function getFieldNameFromTokenField(field: string): FieldName | undefined {
  return FIELD_NAMES.get(field);
}

export const ExtractionSource = {
  Prediction: 'prediction',
  Extraction: 'extraction',
  LayoutAnnotationDataset2100: 'layout_annotation_dataset_2100',
} as const;
export type ExtractionSource = ValueOf<typeof ExtractionSource>;

/**
 * Leaves out `LayoutAnnotationDataset2100`, so a source has to be looked up here before it is
 * treated as usable.
 */
export const UsableExtractionSourceKeyMap = {
  [ExtractionSource.Extraction]: ExtractionSource.Extraction,
  [ExtractionSource.Prediction]: ExtractionSource.Prediction,
} as const;

export const DatasetLabelProvider = {
  GOOGLE: 'google',
  MICROSOFT: 'microsoft',
  MANUAL: 'manual',
} as const;
export type DatasetLabelProvider = ValueOf<typeof DatasetLabelProvider>;

/**
 * The methods belong to an instance, so callers need `new RequestPathsFactory()`, unlike the class
 * of the same name for cards, whose methods are static.
 */
export class RequestPathsFactory {
  /**
   * Expense `e5` of account `a1` gives `/accounts/a1/expenses/e5/extraction-data`.
   */
  getExpenseExtractionData(params?: RouteParams<'accountId' | 'expenseId'>): string {
    return routePath('/accounts/:accountId/expenses/:expenseId/extraction-data', params);
  }

  getAccountExtractionSuccessRate(): string {
    return '/statistics/account-success-rate';
  }
}
