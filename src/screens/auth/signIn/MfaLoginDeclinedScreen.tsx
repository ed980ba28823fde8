import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import type { SignInScreenProps } from '#/screens/auth/signIn/SignInScreenProps';
import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { Declined } from '#/ui/illustrations/Declined';
import { colors, text } from '#/ui/theme/theme';

export function MfaLoginDeclinedScreen({ navigation }: SignInScreenProps<'MfaLoginDeclined'>) {
  const { t } = useTranslation();
  return (
    <SafeAreaView style={styles.page}>
      <View style={styles.message}>
        <Declined />
        <Text headingLevel={1} style={styles.title}>
          {t('auth:mfa.authAttemptDeclined')}
        </Text>
        <Text style={styles.detail}>{t('auth:mfa.authAttemptDeclinedDetail')}</Text>
      </View>
      <Button title={t('common:tryAgain')} isExpanded onClick={navigation.popToTop} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 20, backgroundColor: colors.white },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  title: { ...text(20, colors.dark_neutral_6, '700'), textAlign: 'center' },
  detail: { ...text(16, colors.dark_neutral_3), textAlign: 'center' },
});
