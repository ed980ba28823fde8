import { totalsByCurrency } from './totalsByCurrency';

test('each currency has a total of its own', () => {
  const payments = [
    { amount: 310.2, currency: 'GBP' },
    { amount: 92.4, currency: 'EUR' },
    { amount: 145, currency: 'GBP' },
  ];
  expect(totalsByCurrency(payments)).toEqual([
    { currency: 'GBP', count: 2, total: 455.2 },
    { currency: 'EUR', count: 1, total: 92.4 },
  ]);
});
