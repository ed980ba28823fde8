import { StyleSheet, View } from 'react-native';
import { useTranslation } from 'react-i18next';

import type { SelectableCard } from '#/screens/cards/applePay/ApplePaySplashScreenStore';
import { isMetal } from '#/screens/cards/faces/Visa';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

export interface CardRowViewProps {
  card: SelectableCard;
  selectCard: (card: SelectableCard) => void;
}

export function CardRowView({ card, selectCard }: CardRowViewProps) {
  const { t } = useTranslation();
  const { isSelected, lastDigits, name = t('common:card', { count: 1 }) } = card;
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      aria-label={`${name} ${lastDigits}`}
      onPress={() => selectCard(card)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Picture source={pictureOf(card)} label="" style={styles.picture} />
      <View style={styles.texts}>
        <Text style={[styles.text, styles.name]} numberOfLines={1} ellipsizeMode="head">
          {name}
        </Text>
        <Text style={styles.text} hasFigures>{` **** ${lastDigits}`}</Text>
      </View>
      <Picture
        source={isSelected ? Assets.Icons.CheckCircle : Assets.Icons.CheckCircleEmpty}
        label=""
        resizeMode="contain"
        style={styles.mark}
      />
    </Touchable>
  );
}

function pictureOf(card: SelectableCard) {
  if (!card.isPhysical) return Assets.Cards.VisaVirtual;
  return isMetal(card) ? Assets.Cards.VisaMetal : Assets.Cards.VisaPhysical;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 60,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.light_neutral_1 },
  picture: { width: 48, height: 30 },
  texts: { flex: 1, flexDirection: 'row' },
  text: text(16),
  name: { flexShrink: 1 },
  mark: { width: 24, height: 24 },
});
