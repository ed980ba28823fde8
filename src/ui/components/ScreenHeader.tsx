import { useState, type ReactNode } from 'react';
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
  /** Shows a back button on the left. */
  onBack?: () => void;
  /** Shows a close button on the right, unless `right` is set. */
  onClose?: () => void;
  right?: ReactNode;
  /** Shows a bottom border. */
  hasLine?: boolean;
}

/** The standard screen header. The navigator renders it for routes that have a header. */
export function ScreenHeader({ title, onBack, onClose, right, hasLine = true }: ScreenHeaderProps) {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const [sideWidth, setSideWidth] = useState(TOUCH_SIZE);
  return (
    <View style={[styles.header, hasLine && styles.line, { paddingTop: insets.top }]}>
      <View style={styles.row}>
        {onBack && (
          <Icon
            name="chevron-back"
            type="ionicon"
            label={t('common:back')}
            onPress={onBack}
            containerStyle={[styles.side, styles.back]}
          />
        )}
        <Text
          style={[styles.title, { marginHorizontal: sideWidth }]}
          fontWeight="600"
          headingLevel={1}
          numberOfLines={2}
        >
          {title}
        </Text>
        <View
          onLayout={({ nativeEvent }) =>
            setSideWidth(Math.max(nativeEvent.layout.width, TOUCH_SIZE))
          }
          style={[styles.side, styles.end]}
        >
          {right ?? (onClose && <CloseButton onPress={onClose} />)}
        </View>
      </View>
    </View>
  );
}

export const HEADER_HEIGHT = 56;

const styles = StyleSheet.create({
  header: {
    backgroundColor: colors.light_neutral_1,
  },
  line: { borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
  row: { justifyContent: 'center', minHeight: HEADER_HEIGHT, paddingHorizontal: 4 },
  side: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  back: { left: 4, width: TOUCH_SIZE },
  end: { right: 4 },
  // The title gets equal margins on both sides, so it stays centred.
  title: { ...text(17), textAlign: 'center' },
});
