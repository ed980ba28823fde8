import type { TFunction } from 'i18next';

import { FileType } from '#/contracts/exports/commonFileType';
import { showAlert, type AlertButton } from '#/platform/alert';

import type { PaneProps } from './PaneProps';

/** What the user has decided to do, if anything. */
type Decision = Promise<(() => Promise<void>) | undefined>;

/** Asks whether to take away the document on show or the whole expense. */
export async function discardSaved(t: TFunction, pane: PaneProps): Decision {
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
  if (answer === expense) return deleteExpense(t, pane);
  return answer === onlyDocument ? () => detailStore.deleteDocument(index) : undefined;
}

export async function deleteExpense(t: TFunction, { expenseStore, close }: PaneProps): Decision {
  const { expense } = expenseStore;
  const yes: AlertButton = { text: t('common:delete'), style: 'destructive' };
  const answer = await showAlert(t('expenses:deleteExpense'), t('expenses:confirmExpenseDiscard'), [
    yes,
    { text: t('common:cancel'), style: 'cancel' },
  ]);
  if (answer !== yes || !expense) return undefined;
  return async () => {
    await expenseStore.deleteExpense(expense);
    close();
  };
}
