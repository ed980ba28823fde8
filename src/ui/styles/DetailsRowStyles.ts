import { StyleSheet } from 'react-native';

import { colors, text } from '#/ui/theme/theme';

/** Styles for a form row with a label and a value, shared so that text and select rows line up. */
export const DetailsRowStyles = StyleSheet.create({
  fieldContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    height: 48,
    paddingHorizontal: 15,
    backgroundColor: colors.white,
    borderTopWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  fieldName: {
    width: '35%',
    fontSize: 15,
    fontWeight: '500',
    lineHeight: 21,
    color: colors.dark_neutral_6,
    margin: 0,
    padding: 0,
  },
  fieldInput: {
    ...text(15),
    width: '65%',
    lineHeight: 18,
    textAlign: 'right',
    paddingVertical: 12,
    borderBottomWidth: 0,
    margin: 0,
  },
  hasLoadingProps: { width: '60%' },
  fieldBorder: { borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
  errorBorder: { borderBottomWidth: 1, borderBottomColor: colors.danger_4 },
  redText: { color: colors.danger_4 },
  errorText: {
    ...text(12, colors.danger_4),
    paddingHorizontal: 15,
    paddingVertical: 5,
  },
  noBorder: { borderTopWidth: 0, borderBottomWidth: 0 },
});
