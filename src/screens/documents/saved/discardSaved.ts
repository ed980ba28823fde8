import type { TFunction } from 'i18next';

import { FileType } from '#/contracts/exports/commonFileType';
import { showAlert, type AlertButton } from '#/platform/alert';

import type { PaneProps } from './PaneProps';

/** Lets the user choose between the document on show and the whole expense, and takes it away. */
export async function discardSaved(t: TFunction, pane: PaneProps): Promise<void> {
  const { detailStore, expenseStore } = pane;
  const index = detailStore.documentIndex;
  const document = expenseStore.documents?.[index];
  // The map of a drive comes and goes with its expense.
  if (!document || document.documentType === FileType.MileageRouteMap) {
    return deleteExpense(t, pane);
  }
  const expense: AlertButton = { text: t('expenses:deleteExpense'), style: 'destructive' };
  const onlyDocument: AlertButton = { text: t('expenses:discardDocument') };
  const answer = await showAlert(t('common:discard'), t('expenses:confirmDiscard'), [
    expense,
    onlyDocument,
    { text: t('common:cancel'), style: 'cancel' },
  ]);
  if (answer === expense) await deleteExpense(t, pane);
  if (answer === onlyDocument) await detailStore.deleteDocument(index);
}

export async function deleteExpense(
  t: TFunction,
  { expenseStore, navigation }: PaneProps,
): Promise<void> {
  const { expense } = expenseStore;
  const yes: AlertButton = { text: t('common:delete'), style: 'destructive' };
  const answer = await showAlert(t('expenses:deleteExpense'), t('expenses:confirmExpenseDiscard'), [
    yes,
    { text: t('common:cancel'), style: 'cancel' },
  ]);
  if (answer !== yes || !expense) return;
  await expenseStore.deleteExpense(expense);
  navigation.goBack();
}
