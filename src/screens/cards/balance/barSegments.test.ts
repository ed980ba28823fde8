import { barSegments } from '#/screens/cards/balance/barSegments';

test.each([
  ['part of it promised', 100, 50, 500, 30, [70 / 150, 30 / 150]],
  ['too little for what is promised', 20, 50, 500, 80, [0.25, 0.75]],
  ['nothing for what is promised', -5, 50, 500, 80, [0, 1]],
  ['no limit', 100, 0, 0, 0, [1]],
  ['no amounts', undefined, undefined, undefined, 0, [1]],
  ['nothing left', 0, 500, 500, 0, [1]],
])('with %s', (_case, availableFunds, spentAmount, limit, upcoming, shares) => {
  const segments = barSegments({ availableFunds, spentAmount, limit }, upcoming);
  expect(segments.map(({ share }) => share)).toEqual(shares);
});
