import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

/** Text styles for a card's list of subscriptions. */
export const Styles = StyleSheet.create({
  title: { ...text(24, colors.dark_neutral_6, '700'), flex: 1 },
  summary: { ...text(16, colors.dark_neutral_6), flexShrink: 0 },
  summaryLabel: { ...text(14, colors.dark_neutral_2), flexShrink: 1 },
  total: text(20, colors.dark_neutral_6, '700'),
  missing: text(16, colors.warning_6, '700'),
  groupHeading: {
    ...text(14, colors.dark_neutral_2, '600'),
    textTransform: 'uppercase',
    paddingHorizontal: 20,
    paddingTop: 24,
    paddingBottom: 8,
  },
});
