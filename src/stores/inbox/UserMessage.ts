import { TriageEmailRequestStatus } from '#/contracts/inbox/triageEmails';
import { UserMessageType } from '#/contracts/inbox/userMessageType';
import * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
import type { UserMessageRecord } from '#/contracts/records/inbox';
import type { CardRequestRecord } from '#/contracts/records/requests';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import {
  getCardRequestNavigationIdByRequest,
  getExpenseRequestNavigationIdByRequest,
  getFundRequestNavigationIdByRequest,
  getPurchaseOrderRequestNavigationId,
  getTriageEmailMessageNavigationId,
} from '#/stores/navigation/navigationIds';

/** A message of the inbox as the screens know it. */
export interface UserMessage extends UserMessageRecord {
  /** The signed-in user made the request. */
  own: boolean;
  /** Where the request is shown. */
  navigationId: string;
}

interface Mapping {
  userId?: string;
  /** Both return what is kept of the request, for all who show it. */
  mapFundRequest(request: CardRequestRecord): CardRequestRecord;
  mapCardRequest(request: CardRequestRecord): CardRequestRecord;
}

/** Absent for messages of unknown kinds, and for those without their request. */
export function mapUserMessage(
  message: UserMessageRecord,
  { userId, mapFundRequest, mapCardRequest }: Mapping,
): UserMessage | undefined {
  const { cardRequest, expenseRequest, purchaseOrderRequest, triageEmailRequest } = message.data;
  switch (message.type) {
    case UserMessageType.CardFundRequest:
    case UserMessageType.CardAtmRequest:
      return (
        cardRequest && {
          ...message,
          data: listedCardRequest(mapFundRequest(cardRequest)),
          own: cardRequest.userId === userId,
          navigationId: getFundRequestNavigationIdByRequest(cardRequest),
        }
      );
    case UserMessageType.CardRequest:
      return (
        cardRequest && {
          ...message,
          data: listedCardRequest(mapCardRequest(cardRequest)),
          own: cardRequest.userId === userId,
          navigationId: getCardRequestNavigationIdByRequest(cardRequest),
        }
      );
    case UserMessageType.ExpenseApprovalRequest:
      return (
        expenseRequest && {
          ...message,
          own: expenseRequest.userId === userId,
          navigationId: getExpenseRequestNavigationIdByRequest(expenseRequest),
        }
      );
    case UserMessageType.PurchaseOrderApprovalRequest:
      return (
        purchaseOrderRequest && {
          ...message,
          own: purchaseOrderRequest.purchaseOrder.owner.userId === userId,
          navigationId: getPurchaseOrderRequestNavigationId(purchaseOrderRequest),
        }
      );
    case UserMessageType.TriageEmailRequest:
      return (
        triageEmailRequest && {
          ...message,
          sender: {
            ...message.sender,
            name: triageEmailRequest.senderName || message.sender.name,
          },
          completed:
            message.completed || triageEmailRequest.status !== TriageEmailRequestStatus.Pending,
          own: triageEmailRequest.userId === userId,
          navigationId: getTriageEmailMessageNavigationId(message),
        }
      );
  }
}

/** The approval trail comes with the single message. */
export const listedCardRequest = (request: CardRequestRecord) => ({
  cardRequest: { ...request, auditLogs: [], accountName: '' },
});

export const isTriageEmailRequest = ({ type }: Pick<UserMessageRecord, 'type'>) =>
  type === UserMessageType.TriageEmailRequest;

/** Whether the request still waits for somebody. */
export function isPending({ type, completed, data }: UserMessage): boolean {
  if (completed) return false;
  switch (type) {
    case UserMessageType.ExpenseApprovalRequest: {
      const status = data.expenseRequest?.status;
      return (
        status === ExpenseApprovalRequestStatus.Pending ||
        status === ExpenseApprovalRequestStatus.Draft
      );
    }
    case UserMessageType.PurchaseOrderApprovalRequest:
      return (
        data.purchaseOrderRequest?.purchaseOrder.status ===
        PurchaseOrders.PurchaseOrderStatus.PendingApproval
      );
    case UserMessageType.TriageEmailRequest:
      return true;
    default:
      return data.cardRequest?.status === RequestStatus.Pending;
  }
}
