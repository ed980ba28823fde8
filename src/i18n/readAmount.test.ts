import { CURRENCIES } from '#/contracts/general/currencyNames';

import { formatAmount } from './amounts';
import { formatAmount as formatLocaleAmount } from './formatting';
import { readAmount, readSignedAmount } from './readAmount';

test.each([
  ['12,5', 12.5],
  ['12,', 12],
  ['0.99', 0.99],
  ['.5', 0.5],
  [' 007 ', 7],
  ['2120', 2120],
  ['2,120.5', 2120.5],
  ['1.234,56', 1234.56],
  ['1 200', 1200],
  ['1,234,567', 1234567],
  ['1.234.567', 1234567],
  ['1\u202F234\u202F567,89', 1234567.89],
  ['1\u00A0200,50\t', 1200.5],
  ['\u200E12.50', 12.5],
  ['\u2066£\u20691\u200F200.50', 1200.5],
  ["1'234.50", 1234.5],
  ['2.120,50 €', 2120.5],
  ['eur 12', 12],
  ['12 kr', 12],
  ['¥2,120', 2120],
  ['KWD 2.125', 2.125],
])('"%s" is read as %s', (text, amount) => {
  expect(readAmount(text)).toBe(amount);
});

test.each([
  ...['2,120', '25.000', '36.755', '0.500', '.500', '1234.567', '£2,120', '¥2.120', 'KWD 2,120'],
  ...['1,234.567', '1 200,500', '12.3456', '12,34,567', '1,234,56', '1,234,', '1.2.3', '12 50'],
  ...['12\t500', '12\n500', '1\t200.50', '12\u202E500'],
  ...['', ' ', '.', '€', '€.50', '12 or so', '12k', '1e3', '0x10', '12-', '--3', '1-2'],
  '9'.repeat(20),
])('"%s" is refused', (text) => {
  expect(readAmount(text)).toBeUndefined();
  expect(readSignedAmount(text)).toBeUndefined();
});

test.each([
  ['-3', -3],
  ['−1.234,50 zł', -1234.5],
  ['-.5', -0.5],
])('"%s" is read only where negative amounts are allowed', (text, amount) => {
  expect(readSignedAmount(text)).toBe(amount);
  expect(readAmount(text)).toBeUndefined();
});

test('whatever the app prints can be pasted, in every currency', () => {
  for (const currency of [...Object.keys(CURRENCIES), undefined]) {
    for (const amount of [0, 12, 2120, -2120, 1234567]) {
      for (const text of [formatAmount(amount, currency), formatLocaleAmount(amount, currency)]) {
        expect([text, readSignedAmount(text)]).toEqual([text, amount]);
      }
    }
    expect(readAmount(formatAmount(1234.56, currency))).toBe(1234.56);
  }
});
