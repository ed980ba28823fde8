/*
 * Lists the card request actions, exposed as CardRequests.Action by the AuditLogs module.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Action = {
  Create: 'card.request.create',
  Approve: 'card.request.approve',
  Reject: 'card.request.reject',
  Cancel: 'card.request.cancel',
} as const;
export type Action = ValueOf<typeof Action>;
