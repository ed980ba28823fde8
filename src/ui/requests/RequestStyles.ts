import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

export const ScreenStyle = StyleSheet.create({
  container: { flex: 1, backgroundColor: colors.white },
  containerAbsolute: {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    zIndex: 10,
  },
  scrollWrapper: { flexGrow: 1 },
  section: { marginTop: 30 },
  contentSectionInnerContainer: { marginTop: 20 },
  sectionTitle: { ...text(17), marginBottom: 20, marginHorizontal: 15 },
  requestFieldRow: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 5,
    paddingVertical: 5,
  },
  labelSection: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
});

export const ButtonStyle = StyleSheet.create({
  buttonContainer: { margin: 40 },
  buttonInGroup: { marginVertical: 4 },
  buttonTitle: { color: colors.white, fontSize: 16, lineHeight: 24, fontWeight: '500' },
  buttonTransparent: { backgroundColor: 'transparent' },
  buttonDisabled: { opacity: 0.6 },
});

export const TextInputStyles = StyleSheet.create({
  container: { margin: 20 },
  label: { ...text(14, colors.dark_neutral_3), marginTop: 5 },
  input: {
    ...text(16),
    height: 40,
    paddingTop: 5,
    paddingBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.activityIndicator,
  },
});

/** The box that tells why a request was returned. */
export const ReturnedMessageStyles = StyleSheet.create({
  container: { backgroundColor: colors.warning_1, marginTop: 20, padding: 15 },
  title: { color: colors.warning_6, fontSize: 16, fontWeight: '600' },
  message: { color: colors.warning_6, fontSize: 14, fontWeight: '400', marginTop: 10 },
});
