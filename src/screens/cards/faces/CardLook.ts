import type { ImageSourcePropType } from 'react-native';

import type { CreditCardImageStyles } from '#/screens/cards/cardStyles';

/** The design of one issuer's cards. */
export interface CardLook {
  /** The background image. Without one the card is black. */
  background?: { source: ImageSourcePropType; isAtLeftEdge?: boolean };
  /** Without a brand the card has no contactless mark either. */
  brand?: { source: ImageSourcePropType; side: 'left' | 'right' };
  /** The payment network's logo. */
  mark?: { source: ImageSourcePropType; size: keyof typeof CreditCardImageStyles };
  words: CardWords;
  /** Whether the top row is taller, which changes the spacing of the rows below it. */
  isBelowBrand?: boolean;
}

export interface CardWords {
  virtual: string;
  validThru: string;
  securityCode: string;
}

/** For issuers that print these words in English in every country. */
export const englishWords: CardWords = {
  virtual: 'VIRTUAL',
  validThru: 'VALID THRU',
  securityCode: 'CVV',
};
