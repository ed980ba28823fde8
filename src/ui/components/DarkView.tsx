import { useIsFocused } from '@react-navigation/native';
import { StatusBar, StyleSheet, View, type ViewProps } from 'react-native';

import { colors } from '#/ui/theme/theme';

/** A dark page that switches the status bar to light content while its screen is focused. */
export function DarkView({ style, children, ...props }: ViewProps) {
  return (
    <View style={[styles.page, style]} {...props}>
      {useIsFocused() && <StatusBar barStyle="light-content" />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.dark_neutral_6 } });
