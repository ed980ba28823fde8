import type { ReactNode } from 'react';
import { View } from 'react-native';

import { CreditCardStyles } from '#/screens/cards/cardStyles';
import { CardBackground } from '#/screens/cards/faces/CardBackground';
import { CardBottomRow } from '#/screens/cards/faces/CardBottomRow';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import { CardTopRow } from '#/screens/cards/faces/CardTopRow';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';

/** What an issuer's cover is given. */
export interface CoverProps {
  card: FaceCard;
  /** Stands in place of the number. */
  error: ReactNode;
  /** Crosses the whole cover. */
  shimmer: ReactNode;
}

/** A card without its name and its secrets. */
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
