import { StyleSheet } from 'react-native';

import { colors as palette } from '#/ui/theme/palette';
import { colors, text } from '#/ui/theme/theme';

export const ScreenStyle = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.light_neutral_1 },
  body: { flex: 1, backgroundColor: colors.white },
  content: { paddingVertical: 24, paddingHorizontal: 20 },
  /** The decision bar sits outside the scroll view, so it is always visible. */
  decision: {
    gap: 8,
    paddingTop: 16,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderTopColor: colors.light_neutral_2,
    backgroundColor: colors.white,
  },
});

export const HeaderStyle = StyleSheet.create({
  container: { backgroundColor: colors.light_neutral_1 },
  border: { borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 4 },
  side: { width: 44, height: 44 },
  title: { ...text(17), flex: 1, paddingHorizontal: 4, textAlign: 'center' },
  amounts: { alignItems: 'center', gap: 4, paddingHorizontal: 20, paddingBottom: 24 },
  amount: { ...text(40), textAlign: 'center' },
  funds: { ...text(16, colors.dark_neutral_3), textAlign: 'center' },
});

export const CardStyle = StyleSheet.create({
  container: { gap: 12, padding: 16, borderRadius: 12, backgroundColor: colors.light_neutral_1 },
  title: text(16),
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  label: text(15, colors.dark_neutral_3),
  value: { ...text(15), flexShrink: 1, minWidth: 0, textAlign: 'right' },
});

export const OverviewStyle = StyleSheet.create({
  container: { ...CardStyle.container, backgroundColor: palette.veryLightGray },
  title: { ...text(22), marginBottom: 4, textAlign: 'center' },
  separator: { height: 1, backgroundColor: colors.light_neutral_3 },
});

export const BulkPaymentStyle = StyleSheet.create({
  name: { ...text(15, colors.dark_neutral_3), flexShrink: 1, minWidth: 0 },
  amount: text(15),
});

export const TimerStyle = StyleSheet.create({
  container: { alignItems: 'center' },
  time: text(24, palette.darkGray),
});

export const ErrorStyle = StyleSheet.create({
  container: { minHeight: 42, justifyContent: 'center' },
  text: { ...text(16, palette.red), textAlign: 'center' },
});

export const ButtonStyle = StyleSheet.create({
  buttonContainer: { flexDirection: 'column', gap: 8 },
});
