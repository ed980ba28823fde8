import { comparer } from 'mobx';

import type { UserMessageData } from '#/contracts/records/inbox';

interface TrailEntry {
  action: string;
  actor: { id: string };
}

/** What has been done about the request; empty where only its own screen is told. */
export const trailOf = (data: UserMessageData): readonly TrailEntry[] =>
  (data.cardRequest ?? data.expenseRequest ?? data.purchaseOrderRequest)?.auditLogs ?? [];

/** Whether the request still asks for the same, and awaits the same step. */
export function isAsShown(shown: UserMessageData, latest: UserMessageData): boolean {
  const [before, now] = [trailOf(shown).length, trailOf(latest).length];
  if (before && now && before !== now) return false;
  const wish = wishIn(latest);
  // A list may tell less of it than its own screen does.
  return Object.entries(wishIn(shown)).every(([name, value]) =>
    comparer.structural(value, wish[name]),
  );
}

function wishIn({
  cardRequest,
  expenseRequest,
  purchaseOrderRequest,
}: UserMessageData): Record<string, unknown> {
  if (cardRequest) return { ...cardRequest.metadata, note: cardRequest.note };
  if (expenseRequest) return { ...expenseRequest.expense };
  const { purchasedAmount, currency, note } = purchaseOrderRequest?.purchaseOrder ?? {};
  return { purchasedAmount, currency, note };
}
