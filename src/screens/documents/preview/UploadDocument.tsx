import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text as textStyle } from '#/ui/theme/theme';

interface Props {
  text?: string;
  isUploading: boolean;
}

/** An overlay that blocks the preview while an upload is in flight. */
export function UploadDocument({ text, isUploading }: Props) {
  const { t } = useTranslation();
  if (!isUploading) return null;
  return (
    <View style={styles.veil}>
      <View style={styles.card} role="status" aria-live="polite">
        <ActivityIndicator size="large" color={colors.activityIndicator} />
        <Text style={styles.text}>{text ?? t('expenses:documents.uploading')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#9097A050',
  },
  card: {
    width: 250,
    height: 150,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    backgroundColor: colors.white,
  },
  text: { ...textStyle(20), textAlign: 'center' },
});
