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

/** An inbox message, with the extra fields that the screens need. */
export interface UserMessage extends UserMessageRecord {
  /** Whether the signed-in user made the request. */
  own: boolean;
  /** The id by which the detail screen finds the request. */
  navigationId: string;
}

interface Mapping {
  userId?: string;
  /** Both functions merge the request into its store's cache, and return the shared instance. */
  mapFundRequest(request: CardRequestRecord): CardRequestRecord;
  mapCardRequest(request: CardRequestRecord): CardRequestRecord;
}

/** Returns undefined for a message of an unknown type, or one that lacks its request. */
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

/** Leaves the audit log empty, because it only comes when a single message is fetched. */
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
