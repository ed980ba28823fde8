import { useIsFocused } from '@react-navigation/native';
import { StatusBar, StyleSheet, View, type ViewProps } from 'react-native';

import { colors } from '#/ui/theme/theme';

/** A dark page, over which the phone's clock stays readable as long as no other screen lies above. */
export function DarkView({ style, children, ...props }: ViewProps) {
  return (
    <View style={[styles.page, style]} {...props}>
      {useIsFocused() && <StatusBar barStyle="light-content" />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.dark_neutral_6 } });
