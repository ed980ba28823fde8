import type { ComponentProps, ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

import { TabFilter } from './TabFilter';

interface Props extends ComponentProps<typeof TabFilter> {
  /** The button at the end of the row, which opens a `FilterPanel`. */
  filter?: {
    title: string;
    icon: ReactNode;
    /** Whether a filter is currently applied. */
    isActive: boolean;
    isOpen: boolean;
    onPress(): void;
  };
}

/** The row in a tab's header with the filter tabs and an optional filter button. */
export function FilterBar({ filter, ...tabs }: Props) {
  return (
    <View style={styles.row}>
      <TabFilter {...tabs} />
      {filter && (
        <Pressable
          role="button"
          aria-expanded={filter.isOpen}
          onPress={filter.onPress}
          style={({ pressed }) => [styles.filter, pressed && styles.pressed]}
        >
          <View
            style={[styles.pill, filter.isActive && styles.active, filter.isOpen && styles.open]}
          >
            {filter.icon}
            <Text
              style={styles.title}
              fontWeight={filter.isActive ? '600' : '400'}
              numberOfLines={1}
            >
              {filter.title}
            </Text>
          </View>
        </Pressable>
      )}
    </View>
  );
}

/** A drop-down panel that overlays the top of the list. */
export function FilterPanel({ children }: { children: ReactNode }) {
  return <View style={styles.panel}>{children}</View>;
}

/** The maximum width of the filter button's icon and title together. */
const LABEL_WIDTH = 180;
const PILL_EDGE = 10;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    minHeight: 40,
  },
  filter: {
    justifyContent: 'center',
    minHeight: TOUCH_SIZE,
    // The touch target is taller than the row, so it overflows at the top.
    marginTop: 40 - TOUCH_SIZE,
    // This aligns the button with the tabs.
    paddingTop: 6,
    flexShrink: 1,
    paddingHorizontal: 5,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 32,
    maxWidth: LABEL_WIDTH + 2 * PILL_EDGE,
    paddingHorizontal: PILL_EDGE,
    borderRadius: 16,
  },
  open: { backgroundColor: colors.light_neutral_3 },
  active: { backgroundColor: colors.primary_2 },
  pressed: { opacity: 0.6 },
  title: { ...text(15), flexShrink: 1 },
  panel: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 20,
    elevation: 4,
    paddingVertical: 6,
    backgroundColor: colors.white,
    boxShadow: '0px 6px 12px rgba(0, 0, 0, 0.12)',
  },
});
