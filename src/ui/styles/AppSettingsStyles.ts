import { StyleSheet } from 'react-native';

import { colors } from '#/ui/theme/theme';

export const AppSettingsStyles = StyleSheet.create({
  /** The content of the scrolling body. */
  container: { flexGrow: 1, backgroundColor: colors.light_neutral_1_a50, paddingBottom: 30 },
});
