import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { CaptureButton } from './CaptureButton';

interface Props {
  title: string;
  /** Shown on the right. Without it, the title is centred. */
  amount?: string;
  onGoBack(): void;
}

export function CaptureHeader({ title, amount, onGoBack }: Props) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <CaptureButton icon="arrow-back-ios" label={t('common:back')} onPress={onGoBack} />
      <Text
        headingLevel={1}
        numberOfLines={2}
        fontWeight="700"
        style={[styles.title, amount === undefined && styles.centred]}
      >
        {title}
      </Text>
      {amount !== undefined && (
        <Text numberOfLines={1} fontWeight="700" style={styles.amount}>
          {amount}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 16,
    backgroundColor: colors.dark_neutral_6,
  },
  title: { ...text(17, colors.white), flex: 1 },
  // The right margin balances the back button on the left.
  centred: { textAlign: 'center', marginRight: 40 },
  amount: { ...text(17, colors.white), marginLeft: 12 },
});
