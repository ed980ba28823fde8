import type { ImageSourcePropType } from 'react-native';

import type { CreditCardImageStyles } from '#/screens/cards/cardStyles';

/** What tells one issuer's cards from another's. */
export interface CardLook {
  /** The picture under everything. Without one the card is black. */
  background?: { source: ImageSourcePropType; isAtLeftEdge?: boolean };
  /** Without a brand the card has no contactless mark either. */
  brand?: { source: ImageSourcePropType; side: 'left' | 'right' };
  /** Of the payment network. */
  mark?: { source: ImageSourcePropType; size: keyof typeof CreditCardImageStyles };
  words: CardWords;
  /** Its number stands a little lower, as its top row is higher. */
  isBelowBrand?: boolean;
}

export interface CardWords {
  virtual: string;
  validThru: string;
  securityCode: string;
}

/** Printed in English in every country. */
export const englishWords: CardWords = {
  virtual: 'VIRTUAL',
  validThru: 'VALID THRU',
  securityCode: 'CVV',
};
