import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CloseButton } from '#/ui/components/CloseButton';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export interface ScreenHeaderProps {
  title?: string;
  /** Shows the way back at the left. */
  onBack?: () => void;
  /** Shows a cross at the right; `right` takes its place. */
  onClose?: () => void;
  right?: ReactNode;
}

/** The header of a screen whose route has none, in the look of those that the navigator draws. */
export function ScreenHeader({ title, onBack, onClose, right }: ScreenHeaderProps) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: insets.top }]}>
      <View style={styles.row}>
        <View style={styles.side}>
          {onBack && (
            <Icon
              name="chevron-back"
              type="ionicon"
              label={t('common:back')}
              onPress={onBack}
              containerStyle={styles.back}
            />
          )}
        </View>
        <Text
          style={[styles.title, !!right && styles.besideButton]}
          fontWeight="600"
          headingLevel={1}
          numberOfLines={2}
        >
          {title}
        </Text>
        <View style={[styles.side, styles.end]}>
          {right ?? (onClose && <CloseButton onPress={onClose} />)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    backgroundColor: colors.light_neutral_1,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 4 },
  // Both sides share the room that the title leaves, so that it stays in the middle.
  side: { flexGrow: 1, flexBasis: TOUCH_SIZE, minWidth: TOUCH_SIZE, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
  back: { width: TOUCH_SIZE, height: TOUCH_SIZE },
  title: { ...text(17), flexShrink: 1, paddingHorizontal: 8, textAlign: 'center' },
  // Some languages need long words for short commands.
  besideButton: { maxWidth: '40%' },
});
