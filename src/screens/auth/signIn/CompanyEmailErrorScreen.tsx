import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { OnboardBackground } from '#/screens/auth/onboarding/OnboardBackground';
import type { SignInScreenProps } from '#/screens/auth/signIn/SignInScreenProps';
import { Assets } from '#/ui/assets/Assets';
import { Button } from '#/ui/components/Button';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { TaggedText } from '#/ui/TaggedText';
import { colors, text } from '#/ui/theme/theme';

export function CompanyEmailErrorScreen({
  navigation,
  route,
}: SignInScreenProps<'CompanyEmailError'>) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const { email } = route.params;
  return (
    <OnboardBackground>
      <View style={[styles.page, { paddingTop: top + 40, paddingBottom: bottom + 20 }]}>
        <View style={styles.message}>
          <Text headingLevel={1} style={styles.title}>
            {t('auth:useCompanyEmail')}
          </Text>
          <Text style={styles.attempt}>
            <TaggedText
              t={t}
              i18nKey="auth:loginAttempt"
              values={{ email }}
              components={[<Text key="email" style={styles.attempt} />]}
            />
          </Text>
        </View>
        <Picture source={Assets.Icons.EmailError} label="" style={styles.picture} />
        <Button title={t('auth:returnToLogin')} isExpanded onClick={navigation.goBack} />
      </View>
    </OnboardBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 20 },
  message: { gap: 12 },
  title: { ...text(28, colors.dark_neutral_6, '700'), textAlign: 'center' },
  attempt: { ...text(17), textAlign: 'center' },
  picture: { width: 144, height: 144 },
});
