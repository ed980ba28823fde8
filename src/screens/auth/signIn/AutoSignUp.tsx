import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { reportError } from '#/platform/crashReporting';
import { OnboardBackground } from '#/screens/auth/onboarding/OnboardBackground';
import type { SignInScreenProps } from '#/screens/auth/signIn/SignInScreenProps';
import { useOnLeave } from '#/screens/auth/signIn/useOnLeave';
import { useAuthStore } from '#/stores/auth/AuthStoreContext';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** Verifies an invitation, then takes the invited user on to choosing a password. */
export function AutoSignUp({ navigation, route }: SignInScreenProps<'AutoSignUp'>) {
  const { t } = useTranslation();
  const authStore = useAuthStore();
  const { userId, code } = route.params;
  const hasBegun = useRef(false);
  useOnLeave(navigation, () => authStore.abandon());

  const signUp = useCallback(async () => {
    try {
      await authStore.verifySignUp(userId, code);
      await authStore.submitUserPass(navigation);
      if (authStore.signInError) navigation.popToTop();
    } catch (error) {
      reportError(error);
      navigation.popToTop();
    }
  }, [authStore, navigation, userId, code]);

  useFocusEffect(
    useCallback(() => {
      // The sign-up runs only once, so a user who navigates back here is sent to the first screen.
      if (hasBegun.current) return navigation.popToTop();
      hasBegun.current = true;
      signUp();
    }, [navigation, signUp]),
  );

  return (
    <OnboardBackground>
      <View style={styles.page}>
        <ActivityIndicator size="large" color={colors.activityIndicator} />
        <Text style={text(20)}>{t('auth:signingYouUp')}</Text>
      </View>
    </OnboardBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
});
