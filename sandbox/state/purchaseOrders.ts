/*
 * Builds the purchase orders that the sandbox starts with, in several stages of their life: open,
 * waiting for approval, returned and closed. createPurchaseOrders describes an order by what is
 * special about it, item shapes its lines, and order adds the defaults and numbers the lines. An
 * order without a status of its own counts as submitted by its owner and approved; pending
 * replaces status, approvals and steps together, so that the three agree. Owners and actors are
 * ids from people.ts, suppliers ids from suppliers.ts.
 */
import {
  PurchaseOrderAuditLogAction as Action,
  PurchaseOrderItemType,
  PurchaseOrderStatus as Status,
  PurchaseOrderWorkflowPolicyType as Policy,
} from '#/contracts/purchaseOrders/PurchaseOrders';
import type { ReceiptNoteRecord } from '#/contracts/records/purchaseOrders';
import { byId } from './byId';
import { dayAt } from './dates';

export interface PurchaseOrderItem {
  id: string;
  description: string;
  purchasedQuantity: number;
  /**
   * A stored count, not one computed here: of the 40 tents in uk-tents 16 have arrived, of the 30
   * boots in uk-boots all 30.
   */
  receivedQuantity: number;
  /**
   * In whole units of the order's currency with decimals, so 14.5 is 14.50 GBP and not 14.5 pence.
   */
  unitPrice: number;
  categoryId: string;
}

export interface ReceiptNote extends ReceiptNoteRecord {
  documentFileId?: string;
}

export interface PurchaseOrder {
  id: string;
  accountId: string;
  identifier: string;
  title: string;
  status: Status;
  /**
   * ReceiptNote unless the order says otherwise, as uk-leaflets does with Invoice.
   */
  type: PurchaseOrderItemType;
  currency: string;
  note?: string;
  createdAt: string;
  ownerId: string;
  /**
   * May be missing: uk-stand and uk-boots name no supplier.
   */
  supplierId?: string;
  items: PurchaseOrderItem[];
  /** Who must still approve, one after the other. */
  approvals: { type: Policy; userId?: string }[];
  /** The oldest first. */
  steps: { action: Action; actorId: string; reason?: string }[];
  receiptNotes: ReceiptNote[];
}

/**
 * Mind the order of the numbers: bought, price, received. item('Trail tent, two persons', 40, 118,
 * 16) means 40 tents at 118 each, of which 16 have arrived. To give a category, the received
 * quantity must be given too, even when it is 0.
 */
const item = (
  description: string,
  purchasedQuantity: number,
  unitPrice: number,
  receivedQuantity = 0,
  categoryId = 'office',
) => ({ description, purchasedQuantity, unitPrice, receivedQuantity, categoryId });

function order(
  details: Pick<PurchaseOrder, 'id' | 'identifier' | 'title' | 'ownerId' | 'createdAt'> &
    Partial<Omit<PurchaseOrder, 'items'>> & { items: Omit<PurchaseOrderItem, 'id'>[] },
): PurchaseOrder {
  // The first step of an order that brings no steps of its own; the actor is the owner, so both
  // always match.
  const submission = { action: Action.PurchaseOrderSubmitForApproval, actorId: details.ownerId };
  // The details replace defaults whole: steps given by uk-van stand alone and are not added to the
  // approval. The items must come after the details, or the lines without ids would overwrite the
  // numbered ones. Numbers start at 1, so the second line of uk-tents is "uk-tents-2"; moving a
  // line changes its id.
  return {
    accountId: 'halden-uk',
    status: Status.Open,
    type: PurchaseOrderItemType.ReceiptNote,
    currency: 'GBP',
    approvals: [],
    steps: [submission, { action: Action.PurchaseOrderApprove, actorId: 'ines' }],
    receiptNotes: [],
    ...details,
    items: details.items.map((it, index) => ({ id: `${details.id}-${index + 1}`, ...it })),
  };
}

/**
 * Must be spread into an order with the same ownerId, since the submission is recorded under the
 * id given here. The policies keep their order: for uk-stand the team manager comes first, then
 * the admin. Without an approving step, the history ends at the submission.
 */
const pending = (ownerId: string, ...types: Policy[]) => ({
  status: Status.PendingApproval,
  approvals: types.map((type) => ({ type })),
  steps: [{ action: Action.PurchaseOrderSubmitForApproval, actorId: ownerId }],
});

export const createPurchaseOrders = (): Record<string, PurchaseOrder> =>
  byId([
    order({
      id: 'uk-tents',
      identifier: 'PO-1041',
      title: 'Tents for the rental fleet',
      ownerId: 'maya',
      supplierId: 'northbay-tents',
      createdAt: dayAt(12, '10:05'),
      items: [
        item('Trail tent, two persons', 40, 118, 16),
        item('Groundsheet', 40, 14.5, 40),
        item('Repair kit', 10, 9),
      ],
    }),
    order({
      id: 'uk-leaflets',
      identifier: 'PO-1043',
      title: 'Leaflets for the spring campaign',
      ownerId: 'oliver',
      supplierId: 'clifton-press',
      type: PurchaseOrderItemType.Invoice,
      createdAt: dayAt(9, '15:30'),
      items: [item('5,000 leaflets, folded', 1, 178, 0, 'print'), item('Delivery', 1, 34)],
    }),
    order({
      id: 'uk-paddles',
      identifier: 'PO-1044',
      title: 'Paddles',
      ownerId: 'oliver',
      supplierId: 'paddle-and-oar',
      createdAt: dayAt(9, '11:10'),
      items: [item('Touring paddle, 220 cm', 24, 46)],
    }),
    order({
      id: 'uk-kayaks',
      identifier: 'PO-1046',
      title: 'Kayaks for the summer courses',
      ownerId: 'oliver',
      supplierId: 'paddle-and-oar',
      note: 'Last year every course was fully booked by May.',
      createdAt: dayAt(2, '09:45'),
      items: [item('Sea kayak, single', 6, 740), item('Spray deck', 6, 52)],
      ...pending('oliver', Policy.Admin),
    }),
    order({
      id: 'uk-stand',
      identifier: 'PO-1047',
      title: 'Furniture for the fair stand',
      ownerId: 'priya',
      note: 'We can store it for the autumn fair.',
      createdAt: dayAt(3, '16:20'),
      items: [item('Folding counter', 2, 210), item('Bar stool', 6, 39)],
      ...pending('priya', Policy.TeamManager, Policy.Admin),
    }),
    order({
      id: 'uk-van',
      identifier: 'PO-1045',
      title: 'Lettering for the van',
      ownerId: 'oliver',
      supplierId: 'mendip-signs',
      status: Status.Returned,
      createdAt: dayAt(7, '12:00'),
      items: [item('Lettering, both sides', 1, 480, 0, 'print')],
      steps: [
        { action: Action.PurchaseOrderSubmitForApproval, actorId: 'oliver' },
        {
          action: Action.PurchaseOrderReturn,
          actorId: 'maya',
          reason: 'Please add a second offer.',
        },
      ],
    }),
    order({
      id: 'uk-boots',
      identifier: 'PO-1032',
      title: 'Rental boots',
      ownerId: 'maya',
      status: Status.Closed,
      createdAt: dayAt(70, '08:50'),
      items: [item('Hiking boots', 30, 64, 30)],
    }),
  ]);
