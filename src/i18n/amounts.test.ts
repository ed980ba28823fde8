import { formatAmount, readAmount, readAmountText } from './amounts';

test.each([
  ['12,5', '12.5'],
  ['12,', '12.'],
  ['0.99', '0.99'],
  ['2,120', '2120'],
  ['2.120', '2120'],
  ['2,120.5', '2120.5'],
  ['2.120,50', '2120.50'],
  ['1 234 567,89', '1234567.89'],
  ["1'234.50", '1234.50'],
  // As a field holds it, to which the last digit is being typed.
  ['1234.567', '1234567'],
  ['', ''],
])('"%s" means "%s"', (text, amount) => {
  expect(readAmountText(text)).toBe(amount);
});

test.each(['0.500', '1,234.567', '12,34,567', '1,234,56', '1.2.3', '12 50', '12 or so', '-3'])(
  'nobody can tell what "%s" means',
  (text) => expect(readAmountText(text)).toBeUndefined(),
);

test.each(['EUR', 'BGN', 'PLN', 'CHF', undefined])(
  'what the app prints in %s can be pasted',
  (it) => {
    for (const amount of [0.5, 12, 2120, 1234567.89]) {
      expect(readAmount(formatAmount(amount, it))).toBe(amount);
    }
  },
);
