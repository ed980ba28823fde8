import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

/** Styles shared by the settings screens. */
export const settingsStyles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.light_neutral_1_a50 },
  /** The introductory text at the top of a screen. */
  description: {
    ...text(14, colors.dark_neutral_2),
    lineHeight: 20,
    paddingHorizontal: 15,
    paddingVertical: 20,
  },
});
