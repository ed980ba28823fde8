import type { CustomFieldEntry, SelectedCustomFieldValue } from '#/contracts/records/expenses';
import type {
  CustomFieldModel,
  CustomFieldValueModel,
} from '#/stores/customFields/customFieldModel';

/** What an expense holds for a chosen value; nothing when one of its ancestors is unknown. */
export function createCustomFieldEntry(
  field: CustomFieldModel,
  value: CustomFieldValueModel,
): CustomFieldEntry | undefined {
  const selectedValues: Record<string, SelectedCustomFieldValue> = {};
  const valuesById = new Map(field.values.map((candidate) => [candidate.id, candidate]));
  let level: CustomFieldValueModel | undefined = value;
  let childId: string | null = null;
  // A value already on the way up would be its own ancestor.
  while (level && !selectedValues[level.id]) {
    selectedValues[level.id] = {
      label: level.label,
      parentId: level.parentValueId || null,
      externalId: level.externalId || null,
      owner: level.owner || null,
      childId,
    };
    if (!level.parentValueId) {
      const { label, externalSource, externalId } = field;
      return { label, externalSource, externalId, selectedValues };
    }
    childId = level.id;
    level = valuesById.get(level.parentValueId);
  }
  return undefined;
}
