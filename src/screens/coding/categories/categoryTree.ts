import type { ExpenseCategoryNode } from '#/contracts/records/expenses';
import { atTopLevel, searchTree, type Entry } from '#/screens/coding/searchTree';

/** Removes deleted categories. A category that is left without children becomes selectable. */
export function getFilterCategories(
  categories: readonly ExpenseCategoryNode[],
): ExpenseCategoryNode[] {
  return categories
    .filter(({ deletedAt }) => !deletedAt)
    .map((category) => ({ ...category, children: getFilterCategories(category.children ?? []) }));
}

export function searchCategories(
  categories: readonly ExpenseCategoryNode[],
  searchText?: string,
): Entry<ExpenseCategoryNode>[] {
  if (!searchText) return atTopLevel(categories);
  return searchTree(categories, searchText.toUpperCase(), ({ text }) => text);
}
