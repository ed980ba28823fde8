import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

/** What the screens behind the settings menu share. */
export const settingsStyles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.light_neutral_1_a50 },
  /** Says above everything else what the screen is for. */
  description: {
    ...text(14, colors.dark_neutral_2),
    lineHeight: 20,
    paddingHorizontal: 15,
    paddingVertical: 20,
  },
});
