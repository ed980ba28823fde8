import { isNumber } from './isNumber';

test('an amount has digits, one decimal sign and no more than two decimals', () => {
  expect(['12', '12.', '12,5', '0.99', '007'].filter(isNumber)).toHaveLength(5);
  expect(['1.234', '.5', '-3', '1 000', '12,,5', '1.2.3', ''].filter(isNumber)).toEqual([]);
});
