import type { CustomFieldRecord, CustomFieldValueRecord } from '#/contracts/records/customFields';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { CustomFieldType } from '#/contracts/expenseFields/CustomFieldsV2';

/** A field's definition; its values are loaded only when a screen needs them. */
export interface CustomFieldDefinition extends CustomFieldRecord {
  withValues: boolean;
}

export interface CustomFieldValueModel extends Pick<
  CustomFieldValueRecord,
  'id' | 'label' | 'externalId' | 'owner' | 'customProperties'
> {
  value: string;
  parentValueId?: string | null;
  children: CustomFieldValueModel[];
}

export interface CustomFieldModel extends Pick<
  CustomFieldDefinition,
  | 'id'
  | 'label'
  | 'labelSingular'
  | 'type'
  | 'description'
  | 'externalId'
  | 'externalSource'
  | 'withValues'
> {
  name: string;
  /** Users may add values. */
  isCreatable: boolean;
  isMobile: boolean;
  /** All values of every level, sorted by label. */
  values: CustomFieldValueModel[];
  /** The root values with their children nested, each level sorted by label. */
  valuesTree: CustomFieldValueModel[];
  isRequired: boolean;
  visibility: NonNullable<CustomFieldRecord['visibility']>;
  isSubmitRequired: boolean;
  isVisibleOnSpecificCategories: boolean;
  expenseCategories?: { id: string }[];
}

let collator: Intl.Collator | undefined;

/** Creates the collator lazily, because that is slow and most fields are loaded without values. */
function compare(a: string, b: string) {
  collator ??= new Intl.Collator();
  return collator.compare(a, b);
}

export function mapCustomFieldToModel(field: CustomFieldDefinition): CustomFieldModel {
  const values = (field.values ?? []).map(toValueModel).sort((a, b) => compare(a.label, b.label));
  return {
    id: field.id,
    name: field.label,
    label: field.label,
    labelSingular: field.labelSingular,
    type: field.type,
    description: field.description,
    externalId: field.externalId,
    externalSource: field.externalSource,
    withValues: field.withValues,
    isCreatable: field.type === CustomFieldType.Dynamic,
    isMobile: !field.isSystem,
    values,
    valuesTree: growTree(values),
    isRequired: field.isRequired ?? false,
    visibility: field.visibility ?? [],
    isSubmitRequired: field.isSubmitRequired ?? false,
    isVisibleOnSpecificCategories: field.isVisibleOnSpecificCategories ?? false,
    expenseCategories: field.expenseCategories?.map((category) => ({ ...category })),
  };
}

/** Keys the fields by label. If two share a label, the later one wins. */
export function buildCustomFieldsModelV2(
  fields: CustomFieldDefinition[],
): Record<string, CustomFieldModel> {
  return Object.fromEntries(fields.map((field) => [field.label, mapCustomFieldToModel(field)]));
}

export function getSelectedCustomFieldValue(
  expense: Pick<ExpenseRecord, 'reconciliation'> | undefined,
  field: CustomFieldModel | undefined,
): CustomFieldValueModel | undefined {
  const selectedValues =
    field && expense?.reconciliation?.customFields2?.[field.id]?.selectedValues;
  if (!selectedValues) return undefined;
  const chosen = Object.entries(selectedValues).find(([, { childId }]) => !childId);
  return chosen && field.values.find(({ id }) => id === chosen[0]);
}

function toValueModel(value: CustomFieldValueRecord): CustomFieldValueModel {
  const { id, label, parentId, externalId, owner, customProperties } = value;
  return {
    id,
    value: label,
    label,
    parentValueId: parentId,
    externalId,
    owner,
    children: [],
    customProperties: customProperties && { ...customProperties },
  };
}

function growTree(values: CustomFieldValueModel[]) {
  const byId = new Map(values.map((value) => [value.id, value]));
  for (const value of values) {
    if (value.parentValueId) byId.get(value.parentValueId)?.children.push(value);
  }
  return values.filter(({ parentValueId }) => !parentValueId);
}
