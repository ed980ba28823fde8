import { StyleSheet } from 'react-native';

import { colors } from '#/ui/theme/palette';

/** Row styles shared by the pick lists. */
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
    // Draw the focus ring inside the row, or the list would clip it.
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
