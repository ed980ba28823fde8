import type { CustomFieldModel } from '#/stores/customFields/customFieldModel';

type LimitedField = Pick<CustomFieldModel, 'isVisibleOnSpecificCategories' | 'expenseCategories'>;

/** Some custom fields apply only to expenses of certain categories. */
export function isFieldMatchingExpenseCategory(
  { isVisibleOnSpecificCategories, expenseCategories = [] }: LimitedField,
  categoryId: string | undefined,
): boolean {
  return (
    !isVisibleOnSpecificCategories ||
    expenseCategories.length === 0 ||
    expenseCategories.some(({ id }) => id === categoryId)
  );
}

export function filterCustomFieldsByCategoryId<Field extends LimitedField>(
  fields: Field[],
  categoryId: string | undefined,
): Field[] {
  return fields.filter((field) => isFieldMatchingExpenseCategory(field, categoryId));
}
