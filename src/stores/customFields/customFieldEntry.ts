import type { CustomFieldEntry, SelectedCustomFieldValue } from '#/contracts/records/expenses';
import type {
  CustomFieldModel,
  CustomFieldValueModel,
} from '#/stores/customFields/customFieldModel';

/** Builds the expense's entry for a chosen value. Undefined if one of its ancestors is unknown. */
export function createCustomFieldEntry(
  field: CustomFieldModel,
  value: CustomFieldValueModel,
): CustomFieldEntry | undefined {
  const selectedValues: Record<string, SelectedCustomFieldValue> = {};
  const valuesById = new Map(field.values.map((candidate) => [candidate.id, candidate]));
  let level: CustomFieldValueModel | undefined = value;
  let childId: string | null = null;
  // Walk up to the root, and stop on a cycle.
  while (level && !selectedValues[level.id]) {
    selectedValues[level.id] = {
      label: level.label,
      parentId: level.parentValueId || null,
      externalId: level.externalId || null,
      owner: level.owner || null,
      childId,
    };
    if (!level.parentValueId) {
      const { label, externalSource = null, externalId = null } = field;
      return { label, externalSource, externalId, selectedValues };
    }
    childId = level.id;
    level = valuesById.get(level.parentValueId);
  }
  return undefined;
}
