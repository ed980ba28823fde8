import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

/** Styles for the requester's panel, which is shaped like a speech bubble. */
export const RequesterStyle = StyleSheet.create({
  container: {
    margin: 15,
    padding: 15,
    borderRadius: 16,
    borderTopStartRadius: 0,
    backgroundColor: colors.light_neutral_1,
  },
  userContainer: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  trip: { marginVertical: 0, padding: 0 },
  title: text(16),
  boldTitle: text(16, undefined, '600'),
  subTitle: text(14, colors.dark_neutral_2),
  separator: { height: 1, marginVertical: 12, backgroundColor: colors.light_neutral_3 },
  note: { ...text(16, colors.dark_neutral_4), fontStyle: 'italic' },
  subText: text(14, colors.dark_neutral_2),
});

export const ApproverSectionStyle = StyleSheet.create({
  container: { marginTop: 30 },
  list: { gap: 16, paddingHorizontal: 15 },
  listItemContainer: { gap: 8 },
  listItem: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 32 },
  avatar: { width: 32, height: 32 },
  approver: { ...text(16), flex: 1 },
  status: { ...text(15, undefined, '600'), textAlign: 'right' },
  approvalStatusContainerNoMessage: { marginBottom: 0 },
  statusContainer: {
    // The left margin aligns the note with the approver's name.
    marginLeft: 44,
    padding: 12,
    borderRadius: 12,
    borderTopLeftRadius: 0,
    backgroundColor: colors.light_neutral_1,
  },
  note: { ...text(15, colors.dark_neutral_4), fontStyle: 'italic' },
  text: text(15),
});

export const RequestDataStyle = StyleSheet.create({
  container: { paddingHorizontal: 15 },
  text: text(16),
  listItem: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 32,
    paddingVertical: 4,
  },
  label: { ...text(15, colors.dark_neutral_2), flexShrink: 0, maxWidth: '45%' },
  value: { ...text(15), flex: 1, textAlign: 'right' },
});

export const HeaderStyle = StyleSheet.create({
  container: {
    width: '100%',
    paddingTop: 12,
    paddingBottom: 20,
    paddingHorizontal: 15,
    backgroundColor: colors.light_neutral_1,
  },
  amount: { ...text(40, undefined, '700'), textAlign: 'center' },
});

export const CardStyle = StyleSheet.create({
  block: { padding: 15 },
  container: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  noteContainer: { alignItems: 'flex-start' },
  /** The top padding aligns the note's first line with the icon. */
  noteAlone: { flex: 1, paddingTop: 5 },
  divider: { flexDirection: 'row', marginVertical: 15 },
  icon: { width: 32, height: 32 },
  number: text(16, undefined, '600'),
  accountName: text(14, colors.dark_neutral_2),
  cardName: { ...text(14, colors.dark_neutral_2), maxWidth: '50%', textAlign: 'right' },
  note: { ...text(16, colors.dark_neutral_4), fontStyle: 'italic' },
});

export const ErrorStyle = StyleSheet.create({
  container: { paddingVertical: 8 },
  text: { ...text(14, colors.danger_5), textAlign: 'center' },
});
