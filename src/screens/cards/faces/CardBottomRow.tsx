import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { CreditCardImageStyles, CreditCardStyles } from '#/screens/cards/cardStyles';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import { Picture } from '#/ui/components/Picture';

interface CardBottomRowProps {
  look: CardLook;
  children?: ReactNode;
}

/** The card's bottom row: its children, then the payment network's logo. */
export function CardBottomRow({ look: { mark, isBelowBrand }, children }: CardBottomRowProps) {
  return (
    <View
      style={[
        CreditCardStyles.bottomSection,
        isBelowBrand && CreditCardStyles.bottomSection_Wirecard,
        styles.row,
      ]}
    >
      {children}
      {mark && (
        <View style={[styles.mark, isBelowBrand && CreditCardStyles.bottomSection_Wirecard]}>
          <Picture
            source={mark.source}
            label=""
            resizeMode="contain"
            style={CreditCardImageStyles[mark.size]}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: CreditCardImageStyles.logo.height, alignItems: 'flex-end' },
  // The logo is positioned absolutely, as the widest one's empty margin overlaps the last column.
  mark: { position: 'absolute', right: 0, bottom: 0 },
});
