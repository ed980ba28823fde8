/*
 * Builds the string ids that tell inbox messages apart: a prefix for the kind of message, then the
 * ids that single it out, joined with colons. The `ByRequest` functions take those ids out of a
 * request and pass them to the function that accepts plain ids, so both ways give the same string.
 */
import { resolveRequestRequiredCardId, type CardIds } from '#/services/cardRequests/cardIds';

/** The prefix of the navigation id for each kind of inbox message. */
export const MessageNavigationPrefixes = {
  PURCHASE_ORDER_REQUEST: 'purchase-order-request',
  EXPENSE_REQUEST: 'expense-request',
  FUND_REQUEST: 'fund-request',
  TRIAGE_EMAIL: 'triage-email',
  CARD_REQUEST: 'card-request',
} as const;

interface OfAccount {
  accountId: string;
}

interface Identified {
  id: string;
}

/** ATM requests use the same id format as funds requests. */
export function getFundRequestNavigationId(accountId: string, cardId: string, requestId: string) {
  return join(MessageNavigationPrefixes.FUND_REQUEST, accountId, cardId, requestId);
}

/**
 * Throws unless the request has exactly one of `cardId` and `linkedCardId`. With `linkedCardId`
 * 'l' the result is 'fund-request:account:l:request'.
 */
export function getFundRequestNavigationIdByRequest(request: OfAccount & Identified & CardIds) {
  const { cardId } = resolveRequestRequiredCardId(request);
  return getFundRequestNavigationId(request.accountId, cardId, request.id);
}

export function getExpenseRequestNavigationId(accountId: string, expenseId: string) {
  return join(MessageNavigationPrefixes.EXPENSE_REQUEST, accountId, expenseId);
}

/**
 * The request's own id plays no part: expense 'e' of account 'account' gives
 * 'expense-request:account:e'.
 */
export function getExpenseRequestNavigationIdByRequest({
  accountId,
  expense,
}: OfAccount & { expense: Identified }) {
  return getExpenseRequestNavigationId(accountId, expense.id);
}

export function getCardRequestNavigationId(accountId: string, cardRequestId: string) {
  return join(MessageNavigationPrefixes.CARD_REQUEST, accountId, cardRequestId);
}

export function getCardRequestNavigationIdByRequest({ accountId, id }: OfAccount & Identified) {
  return getCardRequestNavigationId(accountId, id);
}

/** Uses the id of the purchase order, not that of its approval request. */
export function getPurchaseOrderRequestNavigationId({
  accountId,
  purchaseOrder,
}: OfAccount & { purchaseOrder: Identified }) {
  return join(MessageNavigationPrefixes.PURCHASE_ORDER_REQUEST, accountId, purchaseOrder.id);
}

/**
 * Has no account part, unlike the other ids.
 */
export function getTriageEmailMessageNavigationId({ id }: Identified) {
  return join(MessageNavigationPrefixes.TRIAGE_EMAIL, id);
}

/**
 * The order of `ids` is part of the format, so changing it in one caller makes its ids stop
 * matching.
 */
function join(prefix: string, ...ids: string[]) {
  return [prefix, ...ids].join(':');
}
