import { comparer } from 'mobx';

import type { UserMessageData } from '#/contracts/records/inbox';

interface TrailEntry {
  action: string;
  actor: { id: string };
}

/** Returns the request's audit log, which may be empty for a message from the list. */
export const trailOf = (data: UserMessageData): readonly TrailEntry[] =>
  (data.cardRequest ?? data.expenseRequest ?? data.purchaseOrderRequest)?.auditLogs ?? [];

/** Whether the request's content and approval step are still those that the user was shown. */
export function isAsShown(shown: UserMessageData, latest: UserMessageData): boolean {
  const [before, now] = [trailOf(shown).length, trailOf(latest).length];
  if (before && now && before !== now) return false;
  const wish = wishIn(latest);
  // Compare only the fields that were shown, because a list row may have fewer than the details.
  return Object.entries(wishIn(shown)).every(
    ([name, value]) => value === undefined || comparer.structural(value, wish[name]),
  );
}

/** What the user decides on. Other fields may be written in another form in a list. */
function wishIn({
  cardRequest,
  expenseRequest,
  purchaseOrderRequest,
}: UserMessageData): Record<string, unknown> {
  if (cardRequest) return { ...cardRequest.metadata, note: cardRequest.note };
  if (expenseRequest) {
    const { documents, expense } = expenseRequest;
    const { amount, currency, title } = expense;
    return { amount, currency, title, documents: documents?.map(({ id, url }) => id ?? url) };
  }
  const { purchasedAmount, currency, note } = purchaseOrderRequest?.purchaseOrder ?? {};
  return { purchasedAmount, currency, note };
}
