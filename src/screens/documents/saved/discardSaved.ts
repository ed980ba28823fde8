import type { TFunction } from 'i18next';

import { FileType } from '#/contracts/exports/commonFileType';
import { showAlert, type AlertButton } from '#/platform/alert';

import type { PaneProps } from './PaneProps';

/** Resolves to the action that the user confirmed, or to undefined if they cancelled. */
type Decision = Promise<(() => Promise<void>) | undefined>;

/** Asks whether to delete the visible document or the whole expense. */
export async function discardSaved(t: TFunction, pane: PaneProps): Decision {
  const { detailStore } = pane;
  // Read this before the alert, so that the deletion applies to the document the user saw.
  const { documentIndex: index, saved } = detailStore;
  const document = saved.list?.[index];
  // A mileage route map can only be deleted together with its expense.
  if (!document || document.documentType === FileType.MileageRouteMap) {
    return deleteExpense(t, pane);
  }
  const expense: AlertButton = { text: t('expenses:deleteExpense'), style: 'destructive' };
  const onlyDocument: AlertButton = { text: t('expenses:discardDocument') };
  const count = saved.list?.length ?? 0;
  const name = count > 1 ? `\n\n${t('expenses:documents.document')} ${index + 1}/${count}` : '';
  const answer = await showAlert(t('common:discard'), t('expenses:confirmDiscard') + name, [
    expense,
    onlyDocument,
    { text: t('common:cancel'), style: 'cancel' },
  ]);
  if (answer === expense) return deleteExpense(t, pane);
  return answer === onlyDocument ? () => detailStore.deleteDocument(document.id) : undefined;
}

export async function deleteExpense(
  t: TFunction,
  { detailStore, expenseStore }: PaneProps,
): Decision {
  const { expense } = detailStore;
  const yes: AlertButton = { text: t('common:delete'), style: 'destructive' };
  const answer = await showAlert(t('expenses:deleteExpense'), t('expenses:confirmExpenseDiscard'), [
    yes,
    { text: t('common:cancel'), style: 'cancel' },
  ]);
  return answer === yes && expense ? () => expenseStore.deleteExpense(expense) : undefined;
}
