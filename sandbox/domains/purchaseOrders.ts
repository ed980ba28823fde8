import { randomUUID } from 'node:crypto';

import { Policy } from '#/access/Policy';
import { PurchaseOrderFilterNames } from '#/contracts/filters/purchaseOrderFilters';
import type { FilterSegment } from '#/contracts/filters/filterSegment';
import { SsePayloadName } from '#/contracts/inbox/liveFeed';
import { UserMessageType } from '#/contracts/inbox/userMessageType';
import {
  PurchaseOrderAuditLogAction as Action,
  PurchaseOrderItemType,
  PurchaseOrderStatus as Status,
  ReceivedQuantityStatus,
} from '#/contracts/purchaseOrders/PurchaseOrders';
import type { UserMessageRecord } from '#/contracts/records/inbox';
import type {
  PurchaseOrderItemRecord,
  PurchaseOrderRecord,
} from '#/contracts/records/purchaseOrders';
import { mainApi } from '#/services/paths';
import { allow, fullNameOf } from '../http/access';
import type { Call } from '../http/Call';
import { checkBody, isRecord } from '../http/check';
import { pageOf } from '../http/paging';
import { Refusal } from '../http/Reply';
import type { Sandbox } from '../Sandbox';
import type { Person } from '../state/people';
import type { PurchaseOrder, PurchaseOrderItem } from '../state/purchaseOrders';
import type { Records } from '../state/records';
import { approversBy } from './approvers';
import type { Apis } from './domains';
import { findCategory, teamsOf } from './expenseRules';
import { keepUploads } from './files';

export function purchaseOrders({ '/platform': platform }: Apis) {
  const { purchaseOrders: api } = mainApi;

  platform.on(api.list, (call) => {
    const account = allow(call, Policy.PurchaseOrders_View);
    const { person, query, records } = call;
    const status = query.get('status');
    const orders = Object.values(records.purchaseOrders)
      .filter(({ accountId }) => accountId === account.id)
      .filter((order) => !status || order.status === status)
      .filter(segmentFilter(query.get('filterSegments')))
      .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
    return { items: pageOf(query, orders).map((order) => orderRecord(records, person, order)) };
  });

  platform.on(api.get, (call) => orderRecord(call.records, call.person, findOrder(call)));
  platform.on(api.items, (call) => {
    const order = findOrder(call);
    return { items: order.items.map((item) => itemRecord(call.records, order, item)) };
  });

  platform.on(api.uploadReceiptNoteFile, async (call) => {
    checkReceivable(findOrder(call));
    const [file] = await keepUploads(call);
    if (!file) throw new Refusal(400, 'The form holds no file');
    return { fileId: file.id, fileName: file.name, contentType: file.contentType };
  });

  platform.on(api.addReceiptNote, (call) => {
    const order = findOrder(call);
    checkReceivable(order);
    const { body, records } = call;
    checkBody(body, {
      note: 'string',
      receiptNumber: 'string',
      documentDate: 'string?',
      documentFileId: 'string?',
      quantities: 'array',
    });
    if (body.documentFileId && !records.files[body.documentFileId]) {
      throw new Refusal(400, 'There is no such file');
    }
    const received = body.quantities.map(({ purchaseOrderItemId, receivedQuantity }) => {
      const item = order.items.find(({ id }) => id === purchaseOrderItemId);
      if (!item || !(receivedQuantity >= 0)) throw new Refusal(400, 'The quantities are not valid');
      return { item, receivedQuantity };
    });
    for (const { item, receivedQuantity } of received) item.receivedQuantity += receivedQuantity;
    const { note, receiptNumber, documentDate, documentFileId } = body;
    const receiptNote = { id: randomUUID(), note, receiptNumber, documentDate, documentFileId };
    order.receiptNotes.push(receiptNote);
    order.steps.push({ action: Action.PurchaseOrderReceiptNoteAdd, actorId: call.person.id });
    tellOfOrder(call.sandbox, order);
    return receiptNote;
  });

  platform.on(api.approve, (call) =>
    approvePurchaseOrder(call.sandbox, call.person, findOrder(call)),
  );
  platform.on(api.reject, (call) => turnDown(call, Status.Rejected, Action.PurchaseOrderReject));
  platform.on(api.return, (call) => turnDown(call, Status.Returned, Action.PurchaseOrderReturn));
}

export function approvePurchaseOrder(sandbox: Sandbox, person: Person, order: PurchaseOrder) {
  checkDecision(sandbox.records, person, order);
  order.approvals.shift();
  if (order.approvals.length === 0) order.status = Status.Open;
  order.steps.push({ action: Action.PurchaseOrderApprove, actorId: person.id });
  tellOfOrder(sandbox, order);
}

/** One message for each order that the person asked for, or has or had to decide. */
export function purchaseOrderMessages(records: Records, person: Person): UserMessageRecord[] {
  return Object.values(records.purchaseOrders)
    .filter((order) => concernedBy(records, order).includes(person.id))
    .map((order) => {
      const owner = records.people[order.ownerId] ?? person;
      const isAwaited =
        order.status === Status.PendingApproval &&
        (owner.id === person.id || approversOf(records, order).includes(person.id));
      return {
        id: messageIdOf(order, person.id),
        type: UserMessageType.PurchaseOrderApprovalRequest,
        title: 'Purchase request',
        message: order.note ?? '',
        createdAt: order.createdAt,
        completed: !isAwaited,
        userId: person.id,
        sender: { id: owner.id, email: owner.email, name: fullNameOf(owner) },
        metadata: { accountId: order.accountId, purchaseOrderId: order.id },
        data: {
          purchaseOrderRequest: {
            accountId: order.accountId,
            accountName: records.accounts[order.accountId]?.name,
            supplierName: order.supplierId && records.suppliers[order.supplierId]?.name,
            ownerTeamNames: teamsOf(records, order.accountId, owner.id).map(({ label }) => label),
            auditLogs: order.steps.map(({ action, actorId, reason }) => ({
              action,
              actor: actorOf(records, actorId),
              ...(action === Action.PurchaseOrderReject && { rejectReason: reason }),
              ...(action === Action.PurchaseOrderReturn && { returnReason: reason }),
            })),
            purchaseOrder: orderRecord(records, person, order),
          },
        },
      };
    });
}

function orderRecord(records: Records, person: Person, order: PurchaseOrder): PurchaseOrderRecord {
  const { id, identifier, title, status, type, currency, note, createdAt, ownerId } = order;
  const last = order.steps.at(-1);
  const awaited = status === Status.PendingApproval ? order.approvals : [];
  return {
    id,
    identifier,
    title,
    status,
    type,
    currency,
    note,
    createdAt,
    purchasedAmount: amountOf(order.items),
    owner: { userId: ownerId, userNames: actorOf(records, ownerId).names },
    items: order.items.map((item) => itemRecord(records, order, item)),
    approvalProcessWaitingFor: {
      approvalRules: awaited.map((rule, index) => {
        const approvers = approversBy(records, rule, requesterOf(records, order));
        return {
          type: rule.type,
          canApprove: index === 0 && approvers.includes(person.id),
          approvers: approvers.map((approverId) => ({ names: actorOf(records, approverId).names })),
        };
      }),
    },
    approvalProcessState: last?.reason
      ? { userNames: actorOf(records, last.actorId).names, reason: last.reason }
      : undefined,
  };
}

function itemRecord(
  records: Records,
  { accountId }: PurchaseOrder,
  { categoryId, ...item }: PurchaseOrderItem,
): PurchaseOrderItemRecord {
  const category = findCategory(records, accountId, categoryId);
  return {
    ...item,
    quantityStatus: quantityStatusOf(item),
    totalPurchasedAmount: amountOf([item]),
    expenseCategory: category && { name: category.text },
    expenseCustomFields: [],
  };
}

const amountOf = (items: Pick<PurchaseOrderItem, 'purchasedQuantity' | 'unitPrice'>[]) =>
  Math.round(
    items.reduce((total, item) => total + item.purchasedQuantity * item.unitPrice * 100, 0),
  ) / 100;

function quantityStatusOf({
  purchasedQuantity,
  receivedQuantity,
}: Pick<PurchaseOrderItem, 'purchasedQuantity' | 'receivedQuantity'>) {
  if (receivedQuantity > purchasedQuantity) return ReceivedQuantityStatus.Discrepancy;
  if (receivedQuantity === purchasedQuantity) return ReceivedQuantityStatus.Full;
  return receivedQuantity > 0 ? ReceivedQuantityStatus.Partial : ReceivedQuantityStatus.None;
}

function actorOf(records: Records, id: string) {
  const person = records.people[id];
  return { id, names: person ? fullNameOf(person) : '', email: person?.email ?? '' };
}

function segmentFilter(text: string | null): (order: PurchaseOrder) => boolean {
  if (!text) return () => true;
  const { name, params } = parseSegment(text);
  if (name !== PurchaseOrderFilterNames.SupplierIs) {
    throw new Refusal(400, `The sandbox has no filter "${name}"`);
  }
  return ({ supplierId }) => supplierId === params?.supplierId;
}

function parseSegment(text: string): FilterSegment {
  try {
    const segment: unknown = JSON.parse(text);
    if (isRecord(segment)) return segment as unknown as FilterSegment;
  } catch {
    // Refused below.
  }
  throw new Refusal(400, '"filterSegments" is not a filter as JSON');
}

function findOrder(call: Call<unknown>): PurchaseOrder {
  const account = allow(call, Policy.PurchaseOrders_View);
  const order = call.records.purchaseOrders[call.param('purchaseOrderId')];
  if (order?.accountId !== account.id) throw new Refusal(404, 'There is no such purchase order');
  return order;
}

function checkReceivable({ status, type }: PurchaseOrder) {
  if (status !== Status.Open || type !== PurchaseOrderItemType.ReceiptNote) {
    throw new Refusal(400, 'The purchase order takes no receipt notes');
  }
}

const requesterOf = (records: Records, { accountId, ownerId: userId }: PurchaseOrder) => ({
  accountId,
  userId,
  teamId: teamsOf(records, accountId, userId)[0]?.id,
});

const approversOf = (records: Records, order: PurchaseOrder) =>
  order.approvals
    .slice(0, 1)
    .flatMap((rule) => approversBy(records, rule, requesterOf(records, order)));

const concernedBy = (records: Records, order: PurchaseOrder) => [
  ...new Set([
    order.ownerId,
    ...approversOf(records, order),
    ...order.steps.map(({ actorId }) => actorId),
  ]),
];

function checkDecision(records: Records, person: Person, order: PurchaseOrder) {
  if (order.status !== Status.PendingApproval) {
    throw new Refusal(400, 'The purchase order is already decided');
  }
  if (!approversOf(records, order).includes(person.id)) {
    throw new Refusal(403, 'You are not an approver of this purchase order');
  }
}

function turnDown(call: Call<{ reason: string }>, status: Status, action: Action) {
  const order = findOrder(call);
  checkBody(call.body, { reason: 'string' });
  const { reason } = call.body;
  checkDecision(call.records, call.person, order);
  order.status = status;
  order.steps.push({ action, actorId: call.person.id, reason });
  tellOfOrder(call.sandbox, order);
}

const messageIdOf = ({ id }: PurchaseOrder, personId: string) => `${id}-${personId}`;

function tellOfOrder({ liveFeed, records }: Sandbox, order: PurchaseOrder) {
  const { accountId, id } = order;
  liveFeed.send(SsePayloadName.PurchaseOrderUpdated, { accountId, itemId: id });
  for (const personId of concernedBy(records, order)) {
    const data = { accountId, itemId: messageIdOf(order, personId) };
    liveFeed.send(SsePayloadName.UserMessageRefresh, data, personId);
  }
}
