import type { TFunction } from 'i18next';

import { formatAmount } from '#/i18n/amounts';

import type { MoneyRequestStore } from './MoneyRequestStore';

/** Returns a hint on how much may be requested, or an empty string if there is no limit. */
export function fundsHint(store: MoneyRequestStore, t: TFunction): string {
  const { allowedAmountWithoutApproval, allowedAmountWithApproval, availableAccountFunds } = store;
  const inCurrency = (amount: number) => formatAmount(amount, store.card.currency);
  if (availableAccountFunds !== undefined) {
    return `${t('cards:availableFunds')} ${inCurrency(availableAccountFunds)}`;
  }
  if (allowedAmountWithoutApproval === Infinity) return '';
  if (!store.mustBeApproved) {
    const amount = inCurrency(allowedAmountWithoutApproval);
    return t('cards:fundRequests.maxAmountWithoutApproval', { amount });
  }
  if (allowedAmountWithApproval === Infinity) return '';
  if (allowedAmountWithApproval > 0) {
    const amount = inCurrency(allowedAmountWithApproval);
    return t('cards:fundRequests.maxAmountWithApproval', { amount });
  }
  return t('cards:fundRequests.noBudget');
}
