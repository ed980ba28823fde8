import { measureCard } from '#/screens/cards/cardGeometry';

test.each([
  [360, 281, 295, 177, 11, 16, 90, 62, 93, 22.5, 58, 52.5, 14],
  [390, 304, 320, 192, 12, 17, 95, 67, 100, 23.75, 63.25, 57.25, 16],
  [411, 321, 337, 202, 12, 18, 100, 71, 106, 25, 68, 62, 17],
])('a window %i wide has a card of %i in a slide of %i', (window, ...expected) => {
  const card = measureCard(window);
  expect([
    card.cardWidth,
    card.itemWidth,
    card.cardHeight,
    card.radius,
    card.fontSize,
    card.brand.width,
    card.logo.width,
    card.platinumLogo.width,
    card.contactless,
    card.numberTop,
    card.numberTopBelowBrand,
    card.numberBottom,
  ]).toEqual(expected);
});
