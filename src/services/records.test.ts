import { records, takeLeftOut } from '#/services/records';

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
  ['messages', message, { ...message, data: { cardRequest: aboutNoCard } }],
  ['cards', card, { ...card, status: null }],
  ['suppliers', { id: 'supplier-1', name: 'Clifton Press' }, { id: 'supplier-2' }],
] as const)('of the %s an unusable one is left out', (name, usable, odd) => {
  const check = records[name]();
  const { data } = check.safeParse({ items: [odd, usable, null], total: 3 });
  expect(data).toMatchObject({ items: [{ id: usable.id }], total: 3 });
  expect(takeLeftOut()).toContainEqual(expect.stringContaining('with an unusable'));
  expect(check.safeParse({ items: [] }).success).toBe(true);
  // A list with only malformed records must fail, rather than pass for an empty one.
  expect(check.safeParse({ items: [odd] }).success).toBe(false);
});

test('a message without a sender, and a step without an actor, are somebody’s', () => {
  const { data } = records.message().safeParse({ ...message, sender: null });
  const nobody = { id: '', name: '', email: '' };
  const auditLogs = [{ action: 'funds.requested', actor: nobody }];
  expect(data).toMatchObject({ sender: nobody, data: { cardRequest: { auditLogs } } });
});
