import type { TFunction } from 'i18next';
import type { ComponentType } from 'react';

import { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { UserMessageData, UserMessageRecord } from '#/contracts/records/inbox';
import { formatAmount } from '#/i18n/formatting';
import { Assets } from '#/ui/assets/Assets';
import type { LineDrawingProps } from '#/ui/assets/LineDrawing';

/** The ways to decline a request. */
export enum DeclineRequestAction {
  ExpenseRequestReturn = 'expenseRequestReturn',
  ExpenseRequestReject = 'expenseRequestReject',
  PurchaseOrderRequestReturn = 'purchaseOrderRequestReturn',
  PurchaseOrderRequestReject = 'purchaseOrderRequestReject',
  CardFundRequestReject = 'cardFundRequestReject',
  CardIssueRequestReject = 'cardIssueRequestReject',
  CardAtmRequestReject = 'cardAtmRequestReject',
}

export interface DeclineOption {
  id: DeclineRequestAction;
  title: string;
  description?: string;
  icon?: ComponentType<LineDrawingProps>;
}

/** Returns the decline options for a message type. If there is only one way, `options` is empty. */
export function getDeclineOptionsByMessageType(
  { type }: Pick<UserMessageRecord, 'type'>,
  t: TFunction,
): { options: DeclineOption[]; selectedId?: DeclineRequestAction } {
  const { Undo, X } = Assets.Icons;
  switch (type) {
    case UserMessageType.ExpenseApprovalRequest:
      return {
        options: [
          {
            id: DeclineRequestAction.ExpenseRequestReturn,
            title: t('requests:decline.expenseRequestReturn'),
            description: t('requests:decline.expenseRequestReturnDescription'),
            icon: Undo,
          },
          {
            id: DeclineRequestAction.ExpenseRequestReject,
            title: t('requests:decline.expenseRequestReject'),
            description: t('requests:decline.expenseRequestRejectDescription'),
            icon: X,
          },
        ],
        selectedId: DeclineRequestAction.ExpenseRequestReturn,
      };
    case UserMessageType.PurchaseOrderApprovalRequest:
      return {
        options: [
          {
            id: DeclineRequestAction.PurchaseOrderRequestReturn,
            title: t('requests:decline.purchaseOrderRequestReturn'),
            description: t('requests:decline.purchaseOrderRequestReturnDescription'),
            icon: Undo,
          },
          {
            id: DeclineRequestAction.PurchaseOrderRequestReject,
            title: t('requests:decline.purchaseOrderRequestReject'),
            description: t('requests:decline.purchaseOrderRequestRejectDescription'),
            icon: X,
          },
        ],
        selectedId: DeclineRequestAction.PurchaseOrderRequestReturn,
      };
    case UserMessageType.CardRequest:
      return { options: [], selectedId: DeclineRequestAction.CardIssueRequestReject };
    case UserMessageType.CardFundRequest:
      return { options: [], selectedId: DeclineRequestAction.CardFundRequestReject };
    case UserMessageType.CardAtmRequest:
      return { options: [], selectedId: DeclineRequestAction.CardAtmRequestReject };
    default:
      return { options: [] };
  }
}

/** Returns the label of the note field. */
export function getDeclineLabel(t: TFunction, action?: DeclineRequestAction): string {
  switch (action) {
    case DeclineRequestAction.ExpenseRequestReturn:
      return t('requests:decline.returnClarification');
    case DeclineRequestAction.ExpenseRequestReject:
      return t('requests:decline.rejectExpenseRequestClarification');
    case DeclineRequestAction.CardFundRequestReject:
    case DeclineRequestAction.CardAtmRequestReject:
    case DeclineRequestAction.CardIssueRequestReject:
      return t('requests:decline.rejectCardRequestClarification');
    default:
      return t('common:note');
  }
}

export function getSuccessMessage(
  action: DeclineRequestAction | undefined,
  t: TFunction,
  cardRequest?: UserMessageData['cardRequest'],
  expenseRequest?: UserMessageData['expenseRequest'],
): string {
  const rejected = ({ amount, currency }: { amount?: number; currency?: string } = {}) =>
    t('requests:decline.rejectSuccessWithAmount', {
      amount: formatAmount(Number(amount) || 0, currency),
    });
  switch (action) {
    case DeclineRequestAction.CardFundRequestReject:
    case DeclineRequestAction.CardAtmRequestReject:
      return rejected(cardRequest?.metadata);
    case DeclineRequestAction.ExpenseRequestReject:
      return rejected(expenseRequest?.expense);
    case DeclineRequestAction.ExpenseRequestReturn:
    case DeclineRequestAction.PurchaseOrderRequestReturn:
      return t('requests:decline.returnSuccess');
    case DeclineRequestAction.CardIssueRequestReject:
    case DeclineRequestAction.PurchaseOrderRequestReject:
      return t('requests:decline.rejectSuccess');
    default:
      return '';
  }
}

export const isReturn = (action: DeclineRequestAction) =>
  action === DeclineRequestAction.ExpenseRequestReturn ||
  action === DeclineRequestAction.PurchaseOrderRequestReturn;
