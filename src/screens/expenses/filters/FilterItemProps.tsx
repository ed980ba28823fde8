import type { TFunction } from 'i18next';
import type { ReactNode } from 'react';

import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { LineDrawing } from '#/ui/assets/LineDrawing';

/** Returns a filter's title and icon, or the generic ones when no filter is set. */
export function FilterItemProps(
  paymentType: ExpensePaymentType | undefined,
  t: TFunction,
  owedToYou = false,
  isSubscription = false,
): { title: string; icon: ReactNode } {
  if (owedToYou) return { title: t('common:owedToYou'), icon: draw(drawings.filter) };
  if (isSubscription) {
    return {
      title: t('subscriptions:subscription', { count: 100 }),
      icon: draw(drawings.subscriptions),
    };
  }
  switch (paymentType) {
    case ExpensePaymentType.Bank:
      return { title: t('expenses:bankTransfers'), icon: draw(drawings.bank) };
    case ExpensePaymentType.Reimbursable:
      return { title: t('expenses:reimbursements'), icon: draw(drawings.reimbursement) };
    case ExpensePaymentType.Cash:
    case ExpensePaymentType.CashInAdvance:
      return { title: t('expenses:companyCash'), icon: draw(drawings.cash) };
    case ExpensePaymentType.Card:
      return { title: t('expenses:cardPayments'), icon: draw(drawings.card) };
    case ExpensePaymentType.Mileage:
      return { title: t('expenses:mileage.mileage'), icon: draw(drawings.car) };
    default:
      return { title: t('common:filter'), icon: draw(drawings.filter) };
  }
}

const draw = (path: string) => <LineDrawing size={22} path={path} />;

const drawings = {
  filter: 'M4 7h16M7 12h10M10 17h4',
  subscriptions:
    'M4.5 11A7.7 7.7 0 0 1 18 7.2L20 9.2M20 4.7v4.5h-4.5M19.5 13A7.7 7.7 0 0 1 6 16.8L4 14.8M4 19.3v-4.5h4.5',
  bank: 'M4 9.5L12 4.5L20 9.5zM6.5 9.5v7M12 9.5v7M17.5 9.5v7M4 19.5h16M4.5 16.5h15',
  reimbursement: 'M8.5 5L4 9.5L8.5 14M4 9.5h11a4.75 4.75 0 0 1 0 9.5h-4',
  cash: 'M3.5 6.5h17v11h-17zM12 14.5a2.5 2.5 0 1 0 0-5a2.5 2.5 0 0 0 0 5zM6.7 12h.01M17.3 12h.01',
  card: 'M5.5 5.5h13a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM3.5 10h17M7 14.5h3',
  car: 'M3.5 17v-4.5L6 6.5h12l2.5 6V17zM3.5 12.5h17M6 17v2M18 17v2M7 14.8h1M16 14.8h1',
};
