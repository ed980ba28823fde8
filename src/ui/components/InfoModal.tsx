/*
 * Shows a bottom sheet with a title, a close button and any content below them. It keeps no state:
 * the sheet and the close button both call `onClose`, and the parent must then set `isVisible` to
 * false.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ButtonIcon } from '#/ui/components/ButtonIcon';

import { Text } from '#/ui/components/Text';
import { BottomSheet } from '#/ui/overlays/BottomSheet';
import { colors, text } from '#/ui/theme/theme';

export interface InfoModalProps {
  isVisible: boolean;
  /**
   * This is both the visible heading and the accessibility label of the sheet.
   */
  title: string;
  onClose: () => void;
  children?: ReactNode;
}

export function InfoModal({ isVisible, title, onClose, children }: InfoModalProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet isVisible={isVisible} onClose={onClose} label={title}>
      <View style={styles.header}>
        <Text headingLevel={2} style={styles.title}>
          {title}
        </Text>
        <ButtonIcon
          name="close"
          type="ionicon"
          color={colors.light_neutral_4}
          label={t('common:close')}
          onPress={onClose}
        />
      </View>
      {children}
    </BottomSheet>
  );
}

/**
 * The title may shrink, so a long one wraps instead of pushing the close button out of the row.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 20,
    paddingRight: 4,
    paddingTop: 4,
  },
  title: { ...text(17, colors.dark_neutral_6, '700'), flexShrink: 1 },
});
