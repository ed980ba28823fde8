import i18n from '#/i18n/i18n';
import { showToast } from '#/platform/toast';

/** Tells the user that a change to an expense didn't get through. */
export function showUpdateError() {
  showToast({ type: 'error', text1: i18n.t('expenses:updateError'), bottomOffset: 100 });
}
