import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  tabs: readonly { id: string; text: string }[];
  activeTabId?: string;
  /** Called on a press anywhere in the row. The parent decides which tab becomes active. */
  onFilter(): void;
  isDisabled?: boolean;
}

export function TabFilter({ tabs, activeTabId, onFilter, isDisabled = false }: Props) {
  return (
    <Pressable
      role="tablist"
      // Screen readers focus the individual tabs instead, whose presses still bubble up to this
      // row.
      accessible={false}
      tabIndex={-1}
      disabled={isDisabled}
      onPress={() => onFilter()}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {tabs.map((tab) => {
        const isActive = tab.id === activeTabId;
        return (
          <View
            key={tab.id}
            accessible
            tabIndex={0}
            role="tab"
            aria-selected={isActive}
            style={styles.tab}
          >
            <Text
              style={[styles.text, isActive && styles.activeText]}
              fontWeight="600"
              numberOfLines={1}
            >
              {tab.text}
            </Text>
            <View style={[styles.bar, isActive && styles.activeBar]} />
          </View>
        );
      })}
    </Pressable>
  );
}

const EDGE = 12;
const OVERLAP = 2;

const styles = StyleSheet.create({
  // The tabs overlap slightly, so their labels are 20 apart while each keeps a full touch target.
  row: { flexDirection: 'row', paddingHorizontal: 15 - EDGE + OVERLAP },
  pressed: { opacity: 0.85 },
  tab: {
    flexShrink: 1,
    alignItems: 'center',
    minWidth: TOUCH_SIZE,
    marginHorizontal: -OVERLAP,
    // The touch target is taller than the row, so it overflows at the top.
    marginTop: 40 - TOUCH_SIZE,
    paddingTop: TOUCH_SIZE - 34,
    paddingHorizontal: EDGE,
  },
  text: { ...text(17, colors.light_neutral_6), lineHeight: 30, textAlign: 'center' },
  activeText: { color: colors.dark_neutral_6 },
  bar: { width: '100%', height: 4, borderTopLeftRadius: 2, borderTopRightRadius: 2 },
  activeBar: { backgroundColor: colors.primary_4 },
});
