import { Dimensions, StyleSheet } from 'react-native';

import { os } from '#/platform/os';
import { colors as palette } from '#/ui/theme/palette';
import { colors, text } from '#/ui/theme/theme';

/** Styles for views of mileage and per diems. The present ones have their own, so nothing uses these. */
export const commonStyles = StyleSheet.create({
  viewContainer: {
    minHeight: Dimensions.get('window').height,
    flexDirection: 'column',
    backgroundColor: colors.white,
    paddingVertical: os === 'ios' ? 60 : 20,
  },
  stickToSidesAndBottom: { paddingHorizontal: 0, paddingBottom: 0 },
  button: text(16, colors.info_4),
  roundedButton: {
    backgroundColor: palette.blue,
    borderColor: colors.white,
    borderWidth: 2,
    borderRadius: 30,
    padding: 14,
  },
  buttonTitle: { ...text(16, colors.white, '500'), lineHeight: 20 },
  disabledButton: { backgroundColor: palette.blue, opacity: 0.4 },
  grayText: { color: palette.gray },
  whiteText: { color: colors.white },
  closeIcon: { alignSelf: 'flex-end', padding: 10 },
  mb0: { marginBottom: 0 },
  mh8: { marginHorizontal: 8 },
  mt15: { marginTop: 15 },
  mv10: { marginVertical: 10 },
  mb12: { marginBottom: 12 },
  mt20: { marginTop: 20 },
});
