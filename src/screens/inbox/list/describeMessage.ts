import type { TFunction } from 'i18next';

import { CardType } from '#/contracts/cards/cards';
import { UserMessageType } from '#/contracts/inbox/userMessageType';
import { formatAmount } from '#/i18n/amounts';
import type { UserMessage } from '#/stores/inbox/UserMessage';
import type { AvatarBadge } from '#/ui/components/Avatar';

import {
  getBadgeForExpenseRequestMessage,
  getBadgeForFundRequestMessage,
  getBadgeForPurchaseOrderMessage,
  getBadgeForTriageEmailMessage,
} from './badges';

interface Description {
  /** The formatted amount, or a text in its place, such as the card type. */
  amount: string;
  note?: string;
  kind: string;
  badge?: AvatarBadge;
}

/** Returns the texts and badge of a message's row, or undefined if the list doesn't show it. */
export function describeMessage(
  { type, data }: UserMessage,
  t: TFunction,
): Description | undefined {
  const { cardRequest, expenseRequest, purchaseOrderRequest, triageEmailRequest } = data;
  switch (type) {
    case UserMessageType.CardFundRequest:
    case UserMessageType.CardAtmRequest:
      return (
        cardRequest && {
          amount: amountIfAny(cardRequest.metadata),
          note: cardRequest.note,
          kind: t(
            type === UserMessageType.CardAtmRequest ? 'requests:type.atm' : 'requests:type.funds',
          ),
          badge: getBadgeForFundRequestMessage(cardRequest),
        }
      );
    case UserMessageType.CardRequest:
      return (
        cardRequest && {
          amount: t(
            cardRequest.metadata.cardType === CardType.Physical
              ? 'cards:cardRequests.physicalCard'
              : 'cards:cardRequests.virtualCard',
          ),
          note: cardRequest.note,
          kind: t('requests:cardRequest'),
          badge: getBadgeForFundRequestMessage(cardRequest),
        }
      );
    case UserMessageType.ExpenseApprovalRequest:
      return (
        expenseRequest && {
          amount: amountIfAny(expenseRequest.expense),
          note: expenseRequest.expense.note,
          kind: t('requests:type.expense'),
          badge: getBadgeForExpenseRequestMessage(expenseRequest),
        }
      );
    case UserMessageType.PurchaseOrderApprovalRequest: {
      const order = purchaseOrderRequest?.purchaseOrder;
      return (
        order && {
          amount: formatAmount(order.purchasedAmount, order.currency),
          note: order.note,
          kind: t('requests:type.purchaseOrder'),
          badge: getBadgeForPurchaseOrderMessage(order),
        }
      );
    }
    case UserMessageType.TriageEmailRequest:
      return (
        triageEmailRequest && {
          amount: '-',
          note: triageEmailRequest.subject,
          kind: t('requests:type.triage'),
          badge: getBadgeForTriageEmailMessage(triageEmailRequest),
        }
      );
  }
}

const amountIfAny = ({ amount, currency }: { amount?: number; currency?: string }) =>
  amount ? formatAmount(amount, currency) : '';
