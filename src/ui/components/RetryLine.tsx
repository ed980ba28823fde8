import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { LinkButton } from '#/ui/components/LinkButton';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  /** Replaces the default "couldn't load" message. */
  message?: string;
  isLoading?: boolean;
  onRetry: () => void;
}

/** An inline error with a retry button, for when only part of a screen failed to load. */
export function RetryLine({ message, isLoading, onRetry }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.line} role="alert">
      <Text style={styles.message}>{message ?? t('controls:somethingWentWrongExplanation')}</Text>
      <LinkButton title={t('controls:tryAgain')} isLoading={isLoading} onClick={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', paddingHorizontal: 15, paddingTop: 8 },
  message: { ...text(14, colors.danger_5), textAlign: 'center' },
});
