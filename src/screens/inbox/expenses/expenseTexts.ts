import type { TFunction } from 'i18next';

import { ExpensePaymentType as Type } from '#/contracts/expenses/expenses';
import type { CustomFieldEntry } from '#/contracts/records/expenses';
import type { MessageKey } from '#/i18n/languages';

const paymentTypes: Partial<Record<Type, MessageKey>> = {
  [Type.Bank]: 'expenses:bankTransfer',
  [Type.Card]: 'expenses:type.card',
  [Type.Cash]: 'expenses:companyCash',
  [Type.CashInAdvance]: 'expenses:companyCash',
  [Type.Reimbursable]: 'expenses:reimbursement',
  [Type.Mileage]: 'expenses:type.mileage',
  [Type.PerDiem]: 'expenses:type.perDiem',
};

export function mapPaymentType(type: Type, t: TFunction): string | undefined {
  const key = paymentTypes[type];
  return key && t(key);
}

/** Returns the field's text, or the labels of the selected value and its ancestors. */
export function getCustomFieldValue({ selectedValues, value = '' }: CustomFieldEntry): string {
  if (!selectedValues) return value;
  return Object.values(selectedValues)
    .map(({ label }) => label)
    .join(', ');
}
