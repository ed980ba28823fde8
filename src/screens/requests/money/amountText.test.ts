import { readTypedAmount } from '#/screens/requests/money/amountText';

test.each([
  ['1,5', '1.5'],
  ['12.345', '12.34'],
  ['12.', '12.'],
  ['.5', '5'],
  ['12a3', '12'],
  ['0', ''],
  ['05', ''],
  ['0.50', ''],
  ['', ''],
])('"%s" is read as "%s"', (text, amount) => {
  expect(readTypedAmount(text)).toBe(amount);
});
