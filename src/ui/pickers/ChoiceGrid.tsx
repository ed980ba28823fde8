import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  choices: { value: number; label: string }[];
  chosen: number;
  columns: number;
  onChoose(value: number): void;
}

/**
 * A grid of years or months. It focuses the chosen cell on mount, and the arrow keys move the
 * focus.
 */
export function ChoiceGrid({ choices, chosen, columns, onChoose }: Props) {
  const start = useRef<View>(null);
  // Focusing the cell also scrolls it into view.
  useEffect(() => start.current?.focus(), []);

  const moveByKey = (event: { key: string; target: Element; preventDefault(): void }) => {
    const steps = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns };
    const step = steps[event.key as keyof typeof steps];
    const cells = [...(event.target.parentElement?.children ?? [])];
    const next = step && cells[cells.indexOf(event.target) + step];
    if (!(next instanceof HTMLElement)) return;
    event.preventDefault();
    next.focus();
  };

  return (
    <ScrollView style={styles.frame}>
      <View {...{ onKeyDown: moveByKey }} style={styles.grid}>
        {choices.map(({ value, label }) => {
          const isChosen = value === chosen;
          return (
            <Pressable
              key={value}
              ref={isChosen ? start : undefined}
              role="button"
              aria-pressed={isChosen}
              tabIndex={isChosen ? 0 : -1}
              onPress={() => onChoose(value)}
              style={({ pressed }) => [
                styles.cell,
                { width: `${100 / columns}%` },
                pressed && styles.pressed,
                isChosen && styles.chosen,
              ]}
            >
              <Text
                style={text(15, isChosen ? colors.white : undefined)}
                fontWeight={isChosen ? '600' : '400'}
                numberOfLines={1}
              >
                {label}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  // The negative outline offset keeps the scroll view from clipping the focus ring.
  cell: {
    // At this height the first and last visible rows are cut off, which hints that the grid
    // scrolls.
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.light_neutral_2 },
  chosen: { backgroundColor: colors.info_5 },
});
