import { Dimensions, StyleSheet, View } from 'react-native';

import { CardType } from '#/contracts/cards/cards';
import { measureCard } from '#/screens/cards/cardGeometry';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { colors } from '#/ui/theme/theme';

const { Card } = Assets.Cards;

/** A thumbnail of a card of this type, small enough to sit beside its name. */
export function CardPicture({ cardType }: { cardType: CardType }) {
  const isPhysical = cardType === CardType.Physical;
  return (
    <View aria-hidden style={styles.card}>
      <Picture
        source={isPhysical ? Card.VisaBackgroundPhysical : Card.VisaBackgroundVirtual}
        label=""
        style={styles.background}
      />
      <View style={styles.row}>
        <Picture source={Card.CorvaneLogo} label="" resizeMode="contain" style={styles.brand} />
        {isPhysical ? (
          <Picture source={Card.Contactless} label="" resizeMode="contain" style={styles.waves} />
        ) : (
          <Text allowFontScaling={false} style={styles.virtual}>
            VIRTUAL
          </Text>
        )}
      </View>
      <View style={[styles.row, styles.end]}>
        <Picture source={Card.VisaLogo} label="" resizeMode="contain" style={styles.logo} />
      </View>
    </View>
  );
}

/** Scales the card to 30.2% of the window's width, instead of the 78% in the Cards tab. */
const PART = 30.2 / 78;
const measures = measureCard(PART * Math.min(480, Dimensions.get('window').width));
const { cardWidth: width, cardHeight: height, contactless, fontSize, radius } = measures;

const styles = StyleSheet.create({
  card: { width, height, padding: 2 * radius, justifyContent: 'space-between' },
  background: { position: 'absolute', top: 0, left: 0, width, height, borderRadius: radius },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  end: { justifyContent: 'flex-end' },
  brand: measures.brand,
  waves: { width: contactless, height: contactless },
  logo: measures.logo,
  virtual: {
    fontSize,
    lineHeight: fontSize + 4,
    fontFamily: 'CourierPrime-Bold',
    color: colors.white,
  },
});
