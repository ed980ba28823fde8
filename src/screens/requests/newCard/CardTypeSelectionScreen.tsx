import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { CardType } from '#/contracts/cards/cards';
import { os } from '#/platform/os';
import { useStores } from '#/stores/StoreContext';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

import { CardPicture } from '../CardPicture';

export default function CardTypeSelectionScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <View style={styles.screen}>
      <ScreenHeader
        title={t('cards:cardRequests.requestCard')}
        onClose={() => navigation.goBack()}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.heading} fontWeight="700" headingLevel={2}>
          {t('cards:cardRequests.selectCardType')}
        </Text>
        <Choice
          type={CardType.Physical}
          title={t('cards:cardRequests.physicalCard')}
          description={t('cards:cardRequests.physicalCardDescription')}
        />
        <Choice
          type={CardType.Virtual}
          title={t('cards:cardRequests.virtualCard')}
          description={t('cards:cardRequests.virtualCardDescription')}
        />
        <View style={styles.wallet}>
          <Text style={styles.walletNote}>
            {t(
              os === 'ios'
                ? 'cards:cardRequests.contactlessDescriptionAppleWallet'
                : 'cards:cardRequests.contactlessDescriptionGooglePay',
            )}
          </Text>
          <Picture
            source={Assets.UniversalContactlessCardSymbol}
            label=""
            resizeMode="contain"
            style={styles.symbol}
          />
        </View>
      </ScrollView>
    </View>
  );
}

interface ChoiceProps {
  type: CardType;
  title: string;
  description: string;
}

function Choice({ type, title, description }: ChoiceProps) {
  const { navigationStore } = useStores();
  return (
    <Touchable
      aria-label={`${title}. ${description}`}
      onPress={() => navigationStore.cards.openRequestCard(type)}
      style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <Text style={text(17)} fontWeight="700">
          {title}
        </Text>
        <Text style={text(14, colors.dark_neutral_3)}>{description}</Text>
      </View>
      <CardPicture cardType={type} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { paddingBottom: 30 },
  heading: { ...text(17), paddingHorizontal: 15, paddingVertical: 20 },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 15,
    paddingVertical: 30,
    borderTopWidth: 1,
    borderTopColor: colors.light_neutral_2,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  texts: { flex: 1, gap: 6 },
  wallet: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 15,
    paddingTop: 30,
    borderTopWidth: 1,
    borderTopColor: colors.light_neutral_2,
  },
  walletNote: { ...text(12, colors.dark_neutral_3), flex: 1 },
  symbol: { width: 54, height: 32 },
});
