import type { TFunction } from 'i18next';

import { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { Account } from '#/contracts/records/accounts';

/** The filter segments that are picked from a list. The values are the filter's field names. */
export enum FilterSegmentsIds {
  RequestType = 'type',
  Accounts = 'accounts',
}

export interface FilterMember {
  id: string;
  label: string;
}

/** Returns the options for each filter segment. */
export function filterMembersOf(
  accounts: readonly Account[] = [],
  t: TFunction,
): Record<FilterSegmentsIds, FilterMember[]> {
  const types = [
    { id: UserMessageType.CardFundRequest, label: t('common:fundRequests') },
    { id: UserMessageType.CardAtmRequest, label: t('common:atmRequests') },
    { id: UserMessageType.CardRequest, label: t('common:cardRequests') },
    { id: UserMessageType.ExpenseApprovalRequest, label: t('common:expenseRequests') },
    { id: UserMessageType.TriageEmailRequest, label: t('common:mailboxRequests') },
  ];
  const purchases = {
    id: UserMessageType.PurchaseOrderApprovalRequest,
    label: t('requests:purchaseOrderRequest'),
  };
  const hasPurchases = accounts.some(({ features }) => features?.purchaseOrders);
  return {
    type: hasPurchases ? [...types, purchases] : types,
    accounts: accounts.map(({ id, name }) => ({ id, label: name })),
  };
}
