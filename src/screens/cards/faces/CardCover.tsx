import type { ReactNode } from 'react';
import { View } from 'react-native';

import { CreditCardStyles } from '#/screens/cards/cardStyles';
import { CardBackground } from '#/screens/cards/faces/CardBackground';
import { CardBottomRow } from '#/screens/cards/faces/CardBottomRow';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import { CardTopRow } from '#/screens/cards/faces/CardTopRow';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';

/** The props of every issuer's cover component. */
export interface CoverProps {
  card: FaceCard;
  /** Rendered in place of the card number. */
  error: ReactNode;
  /** The loading shimmer, rendered over the whole cover. */
  shimmer: ReactNode;
}

/** The card's design without its name, number, expiry date or security code. */
export function CardCover({ card, look, error, shimmer }: CoverProps & { look: CardLook }) {
  return (
    <>
      <View style={CreditCardStyles.coverContent}>
        <CardBackground background={look.background} />
        <CardTopRow card={card} look={look} />
        <View
          style={[
            CreditCardStyles.coverMiddleSection,
            look.isBelowBrand && CreditCardStyles.coverMiddleSection_Wirecard,
          ]}
        >
          {error}
        </View>
        <CardBottomRow look={look} />
      </View>
      {shimmer}
    </>
  );
}
