import { StyleSheet, View } from 'react-native';

import { measures } from '#/screens/cards/cardGeometry';
import { CreditCardImageStyles, CreditCardStyles } from '#/screens/cards/cardStyles';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';

interface CardTopRowProps {
  card: FaceCard;
  look: CardLook;
}

/** The brand and the contactless icon or "virtual" label. Without a brand it is an empty spacer. */
export function CardTopRow({ card, look: { brand, words, isBelowBrand } }: CardTopRowProps) {
  const logo = brand && (
    <Picture
      source={brand.source}
      label=""
      resizeMode="contain"
      style={CreditCardImageStyles.brand}
    />
  );
  const kind = card.isPhysical ? (
    <Picture
      source={Assets.Cards.Card.Contactless}
      label=""
      resizeMode="contain"
      style={CreditCardImageStyles.contactless}
    />
  ) : (
    <Text style={CreditCardStyles.text}>{words.virtual}</Text>
  );
  return (
    <View
      style={[
        CreditCardStyles.topSection,
        isBelowBrand && CreditCardStyles.topSectionWirecard,
        {
          minHeight: measures.contactless + (isBelowBrand ? measures.radius : measures.radius / 2),
        },
        styles.row,
      ]}
    >
      {brand && (brand.side === 'left' ? logo : kind)}
      {brand && (brand.side === 'left' ? kind : logo)}
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center' } });
