import type { UserMessageRecord } from '#/contracts/records/inbox';
import type { Person } from '../state/people';
import type { Records } from '../state/records';
import { cardRequestMessages } from './cardRequests';
import { expenseRequestMessages } from './expenseRequests';
import { purchaseOrderMessages } from './purchaseOrders';
import { triageEmailMessages } from './triageEmails';

/**
 * What stands in a person's inbox, the newest first. Messages aren't kept: each domain tells them
 * from its requests, so that none outlives a decision.
 */
export function inboxMessages(records: Records, person: Person): UserMessageRecord[] {
  return [cardRequestMessages, expenseRequestMessages, purchaseOrderMessages, triageEmailMessages]
    .flatMap((messagesFor) => messagesFor(records, person))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
