import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Provider } from '#/contracts/payments/providers';
import { CardStyles, CreditCardStyles } from '#/screens/cards/cardStyles';
import { AnimatedCreditCardCover } from '#/screens/cards/faces/AnimatedCreditCardCover';
import { DoneButton } from '#/screens/DoneButton';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface CardActivatedProps {
  card: AggregatedCard;
  provider: string;
}

export function CardActivated({ card, provider }: CardActivatedProps) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  return (
    <View style={[styles.page, { paddingBottom: bottom + 24 }]}>
      <View style={styles.content}>
        <View style={CardStyles.lifted}>
          <View style={CreditCardStyles.webContainer}>
            <AnimatedCreditCardCover card={card} cardProvider={provider} animated />
          </View>
        </View>
        <Text style={styles.title} headingLevel={1}>
          {t('cards:activation.activated')}
        </Text>
        {provider === Provider.Wirecard && (
          <Text style={styles.instructions}>
            {t('cards:activation.cardActivationInstructions')}
          </Text>
        )}
      </View>
      <DoneButton
        title={t(
          provider === Provider.Paynetics ? 'common:done' : 'cards:activation.confirmInstructions',
        )}
        onClick={navigation.goBack}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: colors.white },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 32 },
  title: { ...text(20, colors.dark_neutral_6, '700'), textAlign: 'center' },
  instructions: { ...text(16, colors.dark_neutral_3), textAlign: 'center' },
});
