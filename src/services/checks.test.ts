import { checks } from '#/services/checks';

const payment = { id: 'p1', amount: 12.5, currency: 'GBP', expiresAt: '2026-03-04T10:00:00Z' };
const bulk = { id: 'b1', expiresAt: payment.expiresAt };

test.each([
  ['a payment with more than is needed', checks.payment, { ...payment, note: 1 }, []],
  ['a payment without its amount', checks.payment, { ...payment, amount: null }, ['amount']],
  ['a list in place of a payment', checks.payment, [payment], ['']],
  ['an empty id', checks.newId, '', ['']],
  [
    'a faulty payment among several',
    checks.bulkBalancePayment,
    { ...bulk, balancePayments: [payment, { ...payment, id: 7, currency: undefined }] },
    ['balancePayments.1.id', 'balancePayments.1.currency'],
  ],
  [
    'accounts, one of which lacks its bulk payments',
    checks.pendingPayments,
    { uk: { paymentIds: ['p1'], bulkPaymentIds: [] }, de: { paymentIds: [] } },
    ['de.bulkPaymentIds'],
  ],
  ['nothing where a list is expected', checks.challenges, undefined, ['']],
])('%s', (_, check, answer, unusable) => {
  expect(check(answer)).toEqual(unusable);
});
