import {
  isValidAmountInMyriadths,
  isValidNonNegativeAmountInMyriadths,
  myriadthsToAmount,
  numberToMyriadths,
} from '#/common/myriadths';

it.each([
  [12.5, '125000'],
  [1.15, '11500'],
  [0.0001, '1'],
  [-0.29, '-2900'],
  [-0.00001, '0'],
  [0, '0'],
])('%d is written %s', (amount, text) => {
  expect(numberToMyriadths(amount)).toBe(text);
});

it('reads back what it writes, however large', () => {
  for (let amount = 0.0007; amount < 1e30; amount *= 3.7) {
    const text = numberToMyriadths(amount);
    expect(numberToMyriadths(myriadthsToAmount(text))).toBe(text);
    expect(isValidAmountInMyriadths(text)).toBe(true);
  }
});

it.each([5, null, '', '  ', 'abc', ' 5', '5 ', '05', '+5', '-0', '1.5', '1e3', '0x10', 'Infinity'])(
  '%j is no amount in myriadths',
  (value) => {
    expect(isValidAmountInMyriadths(value)).toBe(false);
  },
);

it('tells negative amounts', () => {
  expect(isValidAmountInMyriadths('-1')).toBe(true);
  expect(isValidNonNegativeAmountInMyriadths('-1')).toBe(false);
  expect(isValidNonNegativeAmountInMyriadths('0')).toBe(true);
});
