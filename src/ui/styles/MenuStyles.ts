import { StyleSheet } from 'react-native';

import { os } from '#/platform/os';
import { colors, fontFamily, text } from '#/ui/theme/theme';

export const MenuStyles = StyleSheet.create({
  buttonGroup: { backgroundColor: colors.white, marginBottom: 30 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
    paddingHorizontal: 15,
    backgroundColor: colors.white,
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  buttonCenter: { justifyContent: 'center' },
  buttonBorderTop: { borderTopWidth: 1, borderColor: colors.light_neutral_2 },
  buttonBorderBottom: { borderBottomWidth: 1, borderColor: colors.light_neutral_2 },
  buttonText: text(16, colors.dark_neutral_6),
  badgeButtonContainer: { flexDirection: 'row', alignItems: 'center', width: '100%' },
  switchContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 47,
    paddingHorizontal: 15,
    paddingVertical: os === 'ios' ? 10 : 8,
    backgroundColor: colors.white,
    borderBottomWidth: os === 'ios' ? 1 : 3,
    borderColor: colors.light_neutral_2,
  },
  switchText: { fontSize: 16, lineHeight: 27, color: colors.dark_neutral_6, fontFamily },
});
