import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { CreditCardImageStyles, CreditCardStyles } from '#/screens/cards/cardStyles';
import type { CardLook } from '#/screens/cards/faces/CardLook';
import { Picture } from '#/ui/components/Picture';

interface CardBottomRowProps {
  look: CardLook;
  children?: ReactNode;
}

/** Ends with the mark of the payment network. */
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
  // The widest mark reaches below the last column, where the picture is empty.
  mark: { position: 'absolute', right: 0, bottom: 0 },
});
