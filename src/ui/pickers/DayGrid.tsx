import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { formatDate, getLocalizedWeekdayName, isToday } from '#/i18n/dates';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

import { addMonths, monthGrid, onDay } from './monthGrid';

interface Props {
  month: Date;
  date: Date;
  onChange(date: Date): void;
  autoFocus: boolean;
}

/** A month's days in rows of weeks. A day is picked by pressing it or with the arrow keys. */
export function DayGrid({ month, date, onChange, autoFocus }: Props) {
  const chosenDay = useRef<View>(null);
  const isFocusDue = useRef(autoFocus);
  useEffect(() => {
    if (isFocusDue.current) chosenDay.current?.focus();
    isFocusDue.current = false;
  }, [date]);

  const moveByKey = (event: { key: string; preventDefault(): void }) => {
    const next = dayAfterKey(date, event.key);
    if (!next) return;
    event.preventDefault();
    isFocusDue.current = true;
    onChange(next);
  };

  const isChosen = (day: Date) => day.toDateString() === date.toDateString();
  const weeks = monthGrid(month);
  const hasChosen = weeks.flat().some((day) => day && isChosen(day));
  return (
    <>
      <View style={styles.week} aria-hidden>
        {WEEKDAYS.map((weekday) => (
          <Text key={weekday} style={[styles.cell, styles.weekday]} fontWeight="500">
            {getLocalizedWeekdayName(weekday, 'narrow')}
          </Text>
        ))}
      </View>
      <View {...{ onKeyDown: moveByKey }}>
        {weeks.map((week, row) => (
          <View key={row} style={styles.week}>
            {week.map((day, column) =>
              day ? (
                <Pressable
                  key={column}
                  ref={isChosen(day) ? chosenDay : undefined}
                  role="button"
                  aria-pressed={isChosen(day)}
                  aria-label={formatDate(day, 'D MMMM YYYY')}
                  tabIndex={isChosen(day) || (!hasChosen && day.getDate() === 1) ? 0 : -1}
                  onPress={() => onChange(onDay(date, day))}
                  style={({ pressed }) => [styles.cell, styles.day, pressed && styles.pressed]}
                >
                  <Text
                    style={[
                      styles.number,
                      isToday(day) && styles.today,
                      isChosen(day) && styles.chosen,
                    ]}
                    fontWeight={isChosen(day) || isToday(day) ? '600' : '400'}
                  >
                    {day.getDate()}
                  </Text>
                </Pressable>
              ) : (
                <View key={column} style={styles.cell} />
              ),
            )}
          </View>
        ))}
      </View>
    </>
  );
}

const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];
const DAYS_BY_KEY: Record<string, number> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
};

function dayAfterKey(date: Date, key: string) {
  if (key === 'PageUp') return addMonths(date, -1);
  if (key === 'PageDown') return addMonths(date, 1);
  const days = DAYS_BY_KEY[key];
  if (!days) return undefined;
  const next = new Date(date);
  next.setDate(next.getDate() + days);
  return next;
}

const CELL = TOUCH_SIZE;

const styles = StyleSheet.create({
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  // The cells shrink to fit on the smallest phones.
  cell: { width: CELL, flexShrink: 1, textAlign: 'center' },
  weekday: { ...text(12, colors.dark_neutral_2), paddingVertical: 6 },
  // The fixed size keeps the highlight round even when the cell shrinks.
  number: { ...text(15), width: 32, lineHeight: 32, borderRadius: 16, textAlign: 'center' },
  day: { height: CELL, borderRadius: CELL / 2, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: colors.light_neutral_2 },
  today: { color: colors.info_5 },
  chosen: { color: colors.white, backgroundColor: colors.info_5 },
});
