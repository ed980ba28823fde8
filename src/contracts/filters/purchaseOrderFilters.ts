/*
 * Defines the vocabulary of purchase order filters: the filter names, the parameter names, a value
 * type for each parameter and the parameters that each filter takes. Both maps are keyed by the
 * string values, not by the property names, so a lookup goes from a filter name to its parameter
 * list and from each parameter to its type. For example, 'custom_field_list_is' leads to
 * 'customFieldId' and 'customFieldValue', whose types are Identifier and Text. The two unions tie
 * the parts together: a new name or parameter does not compile until its map has an entry.
 * FilterSegment uses the same unions for the filters sent with a list request.
 */
import { FilterParamTypes } from '#/contracts/filters/filterParams';
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The "as const" keeps each value as a literal type. Without it the values would widen to string,
 * the union below would become plain string, and the parameter map would no longer be forced to
 * cover every filter. A new filter therefore needs two edits: a name here and a parameter list in
 * PurchaseOrderSegmentFilterParamsMap, which is empty for filters such as 'supplier_is_empty'.
 */
export const PurchaseOrderFilterNames = {
  IdentifierContains: 'identifier_contains',
  IdentifierIsEmpty: 'identifier_is_empty',
  IdentifierIsNotEmpty: 'identifier_is_not_empty',
  CreationDateIs: 'creation_date_is',
  CreationDateIsGreater: 'creation_date_is_greater_than',
  CreationDateIsLess: 'creation_date_is_less_than',
  SupplierIs: 'supplier_is',
  OwnerIs: 'owner_is',
  ApproversListIs: 'approvers_list_is',
  CustomFieldIsEmpty: 'custom_field_is_empty',
  CustomFieldIsNotEmpty: 'custom_field_is_not_empty',
  CustomFieldListIs: 'custom_field_list_is',
  CustomFieldListIsNot: 'custom_field_list_is_not',
  CustomFieldTextContains: 'custom_field_text_contains',
  SupplierIsEmpty: 'supplier_is_empty',
  SupplierIsNotEmpty: 'supplier_is_not_empty',
  AnyItemDescriptionContains: 'any_item_description_contains',
  AnyItemDescriptionIsEmpty: 'any_item_description_is_empty',
  AnyItemDescriptionIsNotEmpty: 'any_item_description_is_not_empty',
} as const;
/**
 * The union of the string values, such as 'owner_is', not of keys such as OwnerIs. It can share
 * its name with the constant because TypeScript keeps types and values apart; an "import type", as
 * in FilterSegment, can use the name only as a type.
 */
export type PurchaseOrderFilterNames = ValueOf<typeof PurchaseOrderFilterNames>;

/**
 * One parameter can serve several filters: the three creation date filters all take 'date', and
 * the custom field filters all take 'customFieldId'. Key and value are not always the same word,
 * as Identifier stands for 'purchaseOrderIdentifier', so build a params object from the values.
 */
export const PurchaseOrderFilterParams = {
  Date: 'date',
  OwnerId: 'ownerId',
  ApproverId: 'approverId',
  SupplierId: 'supplierId',
  CustomFieldId: 'customFieldId',
  ItemDescription: 'itemDescription',
  CustomFieldValue: 'customFieldValue',
  Identifier: 'purchaseOrderIdentifier',
} as const;
/**
 * FilterSegment turns each member of this union into an optional key of its params. That type does
 * not link a filter to its own parameters; the link is held in
 * PurchaseOrderSegmentFilterParamsMap.
 */
export type PurchaseOrderFilterParams = ValueOf<typeof PurchaseOrderFilterParams>;

/**
 * Gives the value type of each parameter, whichever filter uses it. The "satisfies" check rejects
 * a missing or unknown parameter while still keeping the exact type of each entry, which a plain
 * Record annotation would widen to FilterParamTypes. Do not infer the type from the name:
 * 'customFieldId' is an Identifier, but 'ownerId', 'approverId' and 'supplierId' are Text.
 */
export const PurchaseOrderFilterDefinitionsMap = {
  [PurchaseOrderFilterParams.Date]: { type: FilterParamTypes.Date },
  [PurchaseOrderFilterParams.OwnerId]: { type: FilterParamTypes.Text },
  [PurchaseOrderFilterParams.ApproverId]: { type: FilterParamTypes.Text },
  [PurchaseOrderFilterParams.SupplierId]: { type: FilterParamTypes.Text },
  [PurchaseOrderFilterParams.CustomFieldId]: { type: FilterParamTypes.Identifier },
  [PurchaseOrderFilterParams.ItemDescription]: { type: FilterParamTypes.Text },
  [PurchaseOrderFilterParams.CustomFieldValue]: { type: FilterParamTypes.Text },
  [PurchaseOrderFilterParams.Identifier]: { type: FilterParamTypes.Text },
} as const satisfies Record<PurchaseOrderFilterParams, { type: FilterParamTypes }>;

/** The parameters of each filter, in order. */
export const PurchaseOrderSegmentFilterParamsMap = {
  [PurchaseOrderFilterNames.IdentifierContains]: [PurchaseOrderFilterParams.Identifier],
  [PurchaseOrderFilterNames.IdentifierIsEmpty]: [],
  [PurchaseOrderFilterNames.IdentifierIsNotEmpty]: [],
  [PurchaseOrderFilterNames.CreationDateIs]: [PurchaseOrderFilterParams.Date],
  [PurchaseOrderFilterNames.CreationDateIsGreater]: [PurchaseOrderFilterParams.Date],
  [PurchaseOrderFilterNames.CreationDateIsLess]: [PurchaseOrderFilterParams.Date],
  [PurchaseOrderFilterNames.SupplierIs]: [PurchaseOrderFilterParams.SupplierId],
  [PurchaseOrderFilterNames.OwnerIs]: [PurchaseOrderFilterParams.OwnerId],
  [PurchaseOrderFilterNames.ApproversListIs]: [PurchaseOrderFilterParams.ApproverId],
  [PurchaseOrderFilterNames.CustomFieldIsEmpty]: [PurchaseOrderFilterParams.CustomFieldId],
  [PurchaseOrderFilterNames.CustomFieldIsNotEmpty]: [PurchaseOrderFilterParams.CustomFieldId],
  [PurchaseOrderFilterNames.CustomFieldListIs]: [
    PurchaseOrderFilterParams.CustomFieldId,
    PurchaseOrderFilterParams.CustomFieldValue,
  ],
  [PurchaseOrderFilterNames.CustomFieldListIsNot]: [
    PurchaseOrderFilterParams.CustomFieldId,
    PurchaseOrderFilterParams.CustomFieldValue,
  ],
  [PurchaseOrderFilterNames.CustomFieldTextContains]: [
    PurchaseOrderFilterParams.CustomFieldId,
    PurchaseOrderFilterParams.CustomFieldValue,
  ],
  [PurchaseOrderFilterNames.SupplierIsEmpty]: [],
  [PurchaseOrderFilterNames.SupplierIsNotEmpty]: [],
  [PurchaseOrderFilterNames.AnyItemDescriptionContains]: [
    PurchaseOrderFilterParams.ItemDescription,
  ],
  [PurchaseOrderFilterNames.AnyItemDescriptionIsEmpty]: [],
  [PurchaseOrderFilterNames.AnyItemDescriptionIsNotEmpty]: [],
} as const satisfies Record<PurchaseOrderFilterNames, readonly PurchaseOrderFilterParams[]>;
