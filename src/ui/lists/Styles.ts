import { StyleSheet } from 'react-native';

import { colors } from '#/ui/theme/palette';

/** The rows of every list that one picks from. */
export const Styles = StyleSheet.create({
  listItem: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    backgroundColor: colors.white,
    borderBottomWidth: 1,
    borderBottomColor: '#D3DAE3',
    paddingVertical: 15,
    paddingHorizontal: 20,
    // The list would cut off a focus ring around the row.
    outlineOffset: -2,
  },
  buttonText: {
    flex: 1,
    color: colors.black,
    fontSize: 17,
    lineHeight: 20,
    textAlign: 'left',
  },
  disabled: { color: colors.darkGray },
  icon: { marginLeft: 6 },
});
