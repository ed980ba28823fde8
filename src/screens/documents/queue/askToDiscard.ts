import type { TFunction } from 'i18next';

import type { MessageKey } from '#/i18n/languages';
import { showActionSheet, showAlert, type AlertButton } from '#/platform/alert';
import { os } from '#/platform/os';

export type DiscardChoice = 'all' | 'current';

interface Offer {
  choice: DiscardChoice;
  title: MessageKey;
}

const discard = (choice: DiscardChoice): Offer => ({ choice, title: 'common:discard' });
const all: Offer = { choice: 'all', title: 'expenses:documents.discardAll' };
const current: Offer = { choice: 'current', title: 'expenses:documents.discardCurrent' };

const questions = {
  one: { count: 1, ios: [discard('current')], android: [discard('current')] },
  several: { count: 100, ios: [all, current], android: [current, all] },
  /** Shared files can only be discarded one at a time. */
  shared: { count: 100, ios: [current], android: [current] },
  everything: { count: 100, ios: [all], android: [discard('all')] },
};

/** Asks what to discard. Resolves to undefined if the user cancels. */
export async function askToDiscard(
  t: TFunction,
  question: keyof typeof questions,
): Promise<DiscardChoice | undefined> {
  const { count, ...offers } = questions[question];
  const buttons = offers[os].map(({ title }, index): AlertButton => {
    return { text: t(title), style: os === 'ios' && index === 0 ? 'destructive' : 'default' };
  });
  const cancel: AlertButton = { text: t('common:cancel'), style: 'cancel' };
  const title = t('expenses:documents.discardDocument', { count });
  const answer = await (os === 'ios'
    ? showActionSheet(undefined, title, [...buttons, cancel])
    : showAlert(title, t('expenses:documents.confirmDocumentDiscard', { count }), [
        ...buttons,
        cancel,
      ]));
  return answer && offers[os][buttons.indexOf(answer)]?.choice;
}
