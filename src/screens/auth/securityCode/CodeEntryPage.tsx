import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { reportError } from '#/platform/crashReporting';
import { KeypadPage, PinView, type PinViewProps } from '#/screens/auth/securityCode/PinView';
import { SecurityCodeLength } from '#/stores/security/SecurityStore';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props extends Omit<PinViewProps, 'length'> {
  prompt: ReactNode;
  /** The error message for the previous entry. */
  message?: string;
}

/** A code entry page, with the prompt in the middle and the keypad at the bottom. */
export function CodeEntryPage({ prompt, message, onComplete, ...pinView }: Props) {
  const { t } = useTranslation();
  const [state, setState] = useState<'checking' | 'failed'>();
  const messages = {
    // Hide the previous error while the new code is being checked.
    checking: undefined,
    failed: t('common:somethingWentWrongTryAgainLater'),
  };

  const complete = async (code: string, clear: () => void) => {
    setState('checking');
    try {
      await onComplete(code, clear);
      setState(undefined);
    } catch (error) {
      reportError(error);
      clear();
      setState('failed');
    }
  };

  const { bottom } = useSafeAreaInsets();
  return (
    <KeypadPage style={{ ...styles.page, paddingBottom: bottom + 24 }}>
      <View style={styles.question}>
        <Text style={styles.prompt} numberOfLines={3} headingLevel={1}>
          {prompt}
        </Text>
        <Text style={styles.message} role="alert">
          {(state ? messages[state] : message) || ' '}
        </Text>
      </View>
      <PinView {...pinView} length={SecurityCodeLength} onComplete={complete} />
    </KeypadPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.white },
  question: { flex: 1, justifyContent: 'center', gap: 12, paddingHorizontal: 24 },
  prompt: { ...text(20), textAlign: 'center' },
  message: { ...text(15, colors.danger_5), textAlign: 'center' },
});
