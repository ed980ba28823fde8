import { StyleSheet } from 'react-native';

import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export const deductionTableStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 15,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  /** The day column is narrower, because the meal names need more room. */
  column: { flex: 0.8 },
  centeredColumn: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tableTitle: text(14, colors.dark_neutral_2),
  centered: { textAlign: 'center' },
});
