import type { ExpenseCategoryNode } from '#/contracts/records/expenses';
import { atTopLevel, searchTree, type Entry } from '#/screens/coding/searchTree';

/** Without the deleted ones. A category that has lost all below it can be chosen itself. */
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
