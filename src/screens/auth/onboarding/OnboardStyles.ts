import { StyleSheet } from 'react-native';

import { colors } from '#/ui/theme/palette';

const fieldRow = {
  flexDirection: 'row',
  borderBottomWidth: 1,
  borderBottomColor: colors.gray,
} as const;

/** Styles shared by the fields of the sign-in and profile screens. */
export const OnboardStyles = StyleSheet.create({
  textInputContainer: fieldRow,
  textInputContainerFixed: {
    ...fieldRow,
    alignSelf: 'stretch',
    alignItems: 'center',
    marginHorizontal: 20,
  },
  textInputContainerMargin: { marginTop: 25 },
  textInput: {
    flex: 1,
    // Without this, a browser's input never shrinks below its default width of 20 characters.
    minWidth: 0,
    height: 39,
    padding: 0,
    fontSize: 17,
    color: colors.raisinBlack,
  },
  error: { fontSize: 13, lineHeight: 17, color: colors.red },
  button: { minWidth: 130, borderRadius: 30, backgroundColor: colors.blue },
  buttonTitle: { fontSize: 17, fontWeight: '600', color: colors.white },
  inputFieldAction: { fontSize: 17, color: colors.blue },
});
