import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ApplePaySplashScreenStore } from '#/screens/cards/applePay/ApplePaySplashScreenStore';
import { WalletButton } from '#/screens/cards/wallets/WalletButton';

export function AddToApplePayButton({
  splashScreenStore,
}: {
  splashScreenStore: ApplePaySplashScreenStore;
}) {
  const { t } = useTranslation();
  return (
    <View style={styles.place}>
      <WalletButton
        label={t('cards:applePay.addCard')}
        width={292}
        height={45}
        onPress={splashScreenStore.addToApplePay}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { marginTop: 12 } });
