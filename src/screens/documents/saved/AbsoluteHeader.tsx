import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** A row of controls overlaid on the top of a document. */
export function AbsoluteHeader({ width, children }: { width: number; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.header, { width: width || '100%', top }]}>{children}</View>;
}

/** A dark background for the white controls, which would be hard to see on white paper. */
export const { ground } = StyleSheet.create({
  ground: { width: 44, height: 44, margin: 6, backgroundColor: 'rgba(60, 66, 72, 0.7)' },
});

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
