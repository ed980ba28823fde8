import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export function NavBar({ children }: { children: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 60, paddingHorizontal: 8 },
});
