import { Dimensions } from 'react-native';

/** Caps the width that cards are sized from, so they don't grow with a wide browser window. */
const WIDEST_PHONE = 480;

/** Computes all dimensions of a card for a window of this width. */
export function measureCard(windowWidth: number) {
  const sliderWidth = Math.min(windowWidth, WIDEST_PHONE);
  const ofWindow = (percent: number) => Math.round((percent * sliderWidth) / 100);
  const cardWidth = ofWindow(78);
  const slidePadding = ofWindow(2);
  const cardHeight = Math.round((cardWidth * 63) / 100);
  const ofHeight = (percent: number) => Math.round((cardHeight * percent) / 100);
  const ofWidth = (percent: number) => Math.round((cardWidth * percent) / 100);

  const radius = ofHeight(6);
  const fontSize = ofHeight(9);
  const brandHeight = fontSize + 2;
  const logoHeight = ofHeight(20);
  const contactless = 1.25 * brandHeight;
  const numberAnchor = ofHeight(57);

  return {
    sliderWidth,
    cardWidth,
    cardHeight,
    slidePadding,
    itemWidth: cardWidth + 2 * slidePadding,
    radius,
    fontSize,
    brand: { width: 5 * brandHeight, height: brandHeight },
    logo: { width: ofWidth(22), height: logoHeight },
    platinumLogo: { width: ofWidth(33), height: logoHeight },
    contactless,
    /** The margins around the card number's row. The top one is smaller with `isBelowBrand`. */
    numberTop: numberAnchor - 1.5 * radius - contactless - 4,
    numberTopBelowBrand: numberAnchor - 2 * radius - contactless - 4,
    numberBottom: cardHeight - radius - fontSize - logoHeight - numberAnchor,
    wirecardCoverWidth: (184 * cardHeight) / 202,
  };
}

/** Cards are measured once at start-up, so rotating the phone doesn't resize them. */
export const measures = measureCard(Dimensions.get('window').width);

export const { sliderWidth, itemWidth, cardWidth, cardHeight } = measures;
