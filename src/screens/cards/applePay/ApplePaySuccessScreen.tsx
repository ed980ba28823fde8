import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ScreenClose } from '#/screens/cards/applePay/ScreenClose';
import { useStores } from '#/stores/StoreContext';
import { Assets } from '#/ui/assets/Assets';
import { Button } from '#/ui/components/Button';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export default function ApplePaySuccessScreen() {
  const { t } = useTranslation();
  const { navigationStore } = useStores();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 70 }]}>
      <ScreenClose onPress={navigationStore.popToTop} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.badge}>
          <Assets.Icons.CheckSvg size={84} color={colors.white} />
        </View>
        <Text style={styles.heading} headingLevel={1}>
          {t('cards:applePay.addSuccessHeading')}
        </Text>
        <Text style={styles.description}>{t('cards:applePay.addSuccessDescription')}</Text>
        <View style={styles.symbols}>
          <Picture source={Assets.UniversalContactlessCardSymbol} label="Contactless" />
          <Picture source={Assets.ApplePayMark} label="Apple Pay" />
        </View>
      </ScrollView>
      <View style={styles.foot}>
        <Button title={t('common:close')} isExpanded onClick={navigationStore.popToTop} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 30,
    paddingHorizontal: 40,
  },
  badge: {
    width: 156,
    height: 156,
    borderRadius: 78,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.info_4,
  },
  heading: {
    ...text(20, colors.dark_neutral_6, '700'),
    lineHeight: 30,
    textAlign: 'center',
  },
  description: { ...text(16), lineHeight: 24, textAlign: 'center' },
  symbols: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  foot: { paddingHorizontal: 40 },
});
