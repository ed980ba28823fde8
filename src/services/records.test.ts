import { records } from '#/services/records';

const message = {
  id: 'message-1',
  type: 'fund_request',
  createdAt: '2026-03-04T10:00:00Z',
  sender: { id: 'oliver', name: 'Oliver Hale', email: 'oliver@halden.example' },
  data: {
    cardRequest: {
      ...{ id: 'request-1', accountId: 'halden-uk', type: 'fund_request', cardId: 'card-1' },
      metadata: { amount: 20 },
      auditLogs: [{ action: 'funds.requested', actor: null }, { actor: { id: 'oliver' } }],
    },
  },
};
const aboutNoCard = { ...message.data.cardRequest, cardId: null };
const card = { id: 'card-1', currency: 'GBP', status: { value: 'active' }, limit: null };

test.each([
  ['messages', message, { ...message, data: { cardRequest: aboutNoCard } }, 'data.cardRequest'],
  ['cards', card, { ...card, status: null }, 'status'],
  ['suppliers', { id: 'supplier-1', name: 'Clifton Press' }, { id: 'supplier-2' }, 'name'],
] as const)('of the %s an unusable one is left out', (name, usable, odd, place) => {
  const report = jest.fn();
  const check = (answer: object) => records[name](answer, 'answer', report);
  expect(check({ items: [odd, usable, null], total: 3 })).toMatchObject({
    items: [{ id: usable.id }],
    total: 3,
  });
  const problem = { message: `answer.items[].${place} is unusable` };
  expect(report).toHaveBeenCalledWith(expect.objectContaining(problem));
  expect(check({ items: [] })).toEqual({ items: [] });
  // It isn't known that there is nothing.
  expect(() => check({ items: [odd] })).toThrow('answer.items is unusable');
});

test('a message without a sender, and a step without an actor, are somebody’s', () => {
  const nobody = { id: '', name: '', email: '' };
  const auditLogs = [{ action: 'funds.requested', actor: nobody }];
  expect(records.message({ ...message, sender: null }, 'answer', jest.fn())).toMatchObject({
    sender: nobody,
    data: { cardRequest: { auditLogs } },
  });
});
