import { StyleSheet } from 'react-native';

import { colors, fontFamily } from '#/ui/theme/theme';

export const AppBarStyles = StyleSheet.create({
  headerTitle: {
    fontSize: 17,
    fontWeight: '600',
    fontFamily,
    color: colors.dark_neutral_6,
    textAlign: 'center',
    marginHorizontal: 16,
    backgroundColor: colors.light_neutral_1,
  },
});
