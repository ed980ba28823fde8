import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { CreditCardStyles } from '#/screens/cards/cardStyles';
import { measures } from '#/screens/cards/cardGeometry';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import { Picture } from '#/ui/components/Picture';

/** The card's background image with a gloss gradient over it. */
export function CardBackground({ background }: Pick<CardLook, 'background'>) {
  return (
    <>
      {background && (
        <Picture
          source={background.source}
          label=""
          style={[
            styles.corner,
            background.isAtLeftEdge
              ? CreditCardStyles.wirecardCoverBackgroundImage
              : CreditCardStyles.visaCoverBackgroundImage,
          ]}
        />
      )}
      <LinearGradient
        colors={['rgba(255,255,255,0.12)', 'rgba(255,255,255,0.03)', 'rgba(0,0,0,0.1)']}
        locations={[0, 0.45, 1]}
        start={{ x: 0, y: 0 }}
        end={{ x: 0.7, y: 1 }}
        style={[StyleSheet.absoluteFill, styles.light]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
  light: {
    borderRadius: measures.radius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255,255,255,0.18)',
  },
});
