import { StyleSheet } from 'react-native';

import { colors } from '#/ui/theme/theme';

export const AppSettingsStyles = StyleSheet.create({
  /** The style of the scroll view's content container. */
  container: { flexGrow: 1, backgroundColor: colors.light_neutral_1_a50, paddingBottom: 30 },
});
