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

/** Years or months in rows; starts at the chosen one, and the arrow keys lead to the others. */
export function ChoiceGrid({ choices, chosen, columns, onChoose }: Props) {
  const start = useRef<View>(null);
  // Also scrolls there.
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
  // The frame would cut off a focus ring around the cell.
  cell: {
    // Cuts the outermost rows in half, which shows that there are more.
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.light_neutral_2 },
  chosen: { backgroundColor: colors.info_5 },
});
