import { TriageEmailRequestStatus } from '#/contracts/inbox/triageEmails';
import * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
import type { TriageEmailRequestRecord } from '#/contracts/records/inbox';
import type { ExpenseRequestRecord } from '#/contracts/records/expenses';
import type { PurchaseOrderRecord } from '#/contracts/records/purchaseOrders';
import type { CardRequestRecord } from '#/contracts/records/requests';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import { AvatarBadge } from '#/ui/components/Avatar';

const { Approved, Declined } = AvatarBadge;

type Badges<Status extends string> = Partial<Record<Status, AvatarBadge>>;

const requestBadges: Badges<RequestStatus> = {
  [RequestStatus.Approved]: Approved,
  [RequestStatus.Cancelled]: Declined,
  [RequestStatus.Rejected]: Declined,
};
export const getBadgeForFundRequestMessage = ({ status }: Pick<CardRequestRecord, 'status'>) =>
  requestBadges[status];

const expenseBadges: Badges<ExpenseApprovalRequestStatus> = {
  [ExpenseApprovalRequestStatus.Approved]: Approved,
  [ExpenseApprovalRequestStatus.Rejected]: Declined,
};
export const getBadgeForExpenseRequestMessage = ({
  status,
}: Pick<ExpenseRequestRecord, 'status'>) => expenseBadges[status];

const purchaseOrderBadges: Badges<PurchaseOrders.PurchaseOrderStatus> = {
  [PurchaseOrders.PurchaseOrderStatus.Open]: Approved,
  [PurchaseOrders.PurchaseOrderStatus.Closed]: Declined,
  [PurchaseOrders.PurchaseOrderStatus.Rejected]: Declined,
};
export const getBadgeForPurchaseOrderMessage = ({ status }: Pick<PurchaseOrderRecord, 'status'>) =>
  purchaseOrderBadges[status];

const emailBadges: Badges<TriageEmailRequestStatus> = {
  [TriageEmailRequestStatus.Processed]: Approved,
  [TriageEmailRequestStatus.Dismissed]: Declined,
};
export const getBadgeForTriageEmailMessage = ({
  status,
}: Pick<TriageEmailRequestRecord, 'status'>) => emailBadges[status];
