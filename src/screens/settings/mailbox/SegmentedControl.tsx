import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  titles: string[];
  selectedIndex: number;
  onSelect(index: number): void;
}

/** A row of tabs, of which exactly one is selected. */
export function SegmentedControl({ titles, selectedIndex, onSelect }: Props) {
  return (
    <View role="tablist" style={styles.track}>
      {titles.map((title, index) => {
        const isSelected = index === selectedIndex;
        return (
          <Touchable
            key={title}
            role="tab"
            aria-selected={isSelected}
            onPress={() => onSelect(index)}
            style={styles.target}
          >
            <View style={[styles.segment, isSelected && styles.selected]}>
              <Text style={styles.title} fontWeight={isSelected ? '600' : '400'} numberOfLines={2}>
                {title}
              </Text>
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    width: '100%',
    maxWidth: 350,
    paddingHorizontal: 2,
    borderRadius: 10,
    backgroundColor: colors.light_neutral_2,
  },
  target: { flex: 1, minHeight: TOUCH_SIZE, paddingVertical: 2 },
  segment: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 8,
  },
  selected: { backgroundColor: colors.white, boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.15)' },
  title: { ...text(14), lineHeight: 17, textAlign: 'center' },
});
