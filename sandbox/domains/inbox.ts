import { InboxFilterRules } from '#/contracts/inbox/inboxFilters';
import type { InboxFilterRule } from '#/contracts/records/inbox';
import { mainApi } from '#/services/paths';
import { checkBody } from '../http/check';
import { cut } from '../http/paging';
import { Refusal } from '../http/Reply';
import { isMember, type Person } from '../state/people';
import { approveCardRequest } from './cardRequests';
import type { Apis } from './domains';
import { approveExpense } from './expenseRequests';
import { inboxMessages } from './inboxMessages';
import { approvePurchaseOrder } from './purchaseOrders';

export function inbox({ '/platform': platform }: Apis) {
  const { inbox: api, expenseRequests } = mainApi;

  platform.on(api.search, ({ records, person, body }) => {
    checkBody(body, {
      skip: 'number',
      take: 'number',
      completed: 'boolean?',
      type: 'array?',
      accounts: 'array?',
    });
    const found = inboxMessages(records, person).filter(
      ({ completed, type, metadata }) =>
        (body.completed === undefined || completed === body.completed) &&
        fits(type, body.type) &&
        fits(metadata.accountId, body.accounts),
    );
    return { items: cut(found, body), total: found.length };
  });

  platform.on(api.counts, ({ records, person }) => {
    const messages = inboxMessages(records, person);
    const pending = messages.filter(({ completed }) => !completed).length;
    return { total: messages.length, pending };
  });

  platform.on(api.get, (call) => {
    const messages = inboxMessages(call.records, call.person);
    const message = messages.find(({ id }) => id === call.param('messageId'));
    if (!message) throw new Refusal(404, 'There is no such message');
    return message;
  });

  platform.on(expenseRequests.approveMany, (call) => {
    const { body, person, records, sandbox } = call;
    checkBody(body, {
      approverId: 'string',
      expenseRequests: 'array',
      cardRequests: 'array',
      purchaseOrderRequests: 'array',
    });
    if (body.approverId !== person.id) throw new Refusal(403, 'You approve for yourself only');
    return {
      expenseIds: approved(
        person,
        body.expenseRequests.map((it) => ({ ...it, request: records.expenses[it.expenseId] })),
        (expense) => approveExpense(sandbox, person, expense),
      ),
      cardRequestIds: approved(
        person,
        body.cardRequests.map((it) => ({ ...it, request: records.cardRequests[it.id] })),
        ({ id }) => approveCardRequest(sandbox, person, id),
      ),
      purchaseOrderIds: approved(
        person,
        body.purchaseOrderRequests.map((it) => ({
          ...it,
          request: records.purchaseOrders[it.purchaseOrderId],
        })),
        (order) => approvePurchaseOrder(sandbox, person, order),
      ),
    };
  });
}

const fits = (value: string, rules: readonly InboxFilterRule[] = []) =>
  rules.every((it) => (it.value === value) === (it.rule === InboxFilterRules.Is));

/** The ids of those that could be approved; a refusal of one doesn't hold up the others. */
function approved<T extends { id: string; accountId: string }>(
  person: Person,
  wishes: { accountId: string; request?: T }[],
  approve: (request: T) => void,
): string[] {
  return wishes.flatMap(({ accountId, request }) => {
    if (request?.accountId !== accountId || !isMember(person, accountId)) return [];
    try {
      approve(request);
      return [request.id];
    } catch (error) {
      if (error instanceof Refusal) return [];
      throw error;
    }
  });
}
