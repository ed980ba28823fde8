import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** A row of controls that lies over the top of a document. */
export function AbsoluteHeader({ width, children }: { width: number; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.header, { width: width || '100%', top }]}>{children}</View>;
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    left: 0,
    zIndex: 2,
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 15,
    pointerEvents: 'box-none',
  },
});
