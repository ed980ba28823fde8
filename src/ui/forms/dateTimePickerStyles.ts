/*
 * Holds the styles shared by the date and time fields and their icons. The `icon` entry is more
 * than a style: the icon components read its width, height and colour as drawing defaults, so it
 * must keep all three.
 */
import { StyleSheet } from 'react-native';

import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export const dateTimePickerStyles = StyleSheet.create({
  wrapper: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE },
  container: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  rightAlign: { justifyContent: 'flex-end' },
  modalContainer: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  multiFieldContainer: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  text: text(16),
  placeholder: { color: colors.light_neutral_5 },
  icon: { width: 14, height: 14, color: colors.dark_neutral_6 },
  iconContainer: { marginRight: 8 },
});
