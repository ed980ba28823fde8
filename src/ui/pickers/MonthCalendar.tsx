import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { formatDate, getLocalizedWeekdayName, isToday } from '#/i18n/dates';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

import { addMonths, monthGrid, onDay } from './monthGrid';

interface Props {
  date: Date;
  onChange(date: Date): void;
}

/** A month to pick a day from, by press or with the arrow keys. */
export function MonthCalendar({ date, onChange }: Props) {
  const [month, setMonth] = useState(date);
  const [shownDate, setShownDate] = useState(date);
  if (date !== shownDate) {
    setShownDate(date);
    setMonth(date);
  }

  const chosenDay = useRef<View>(null);
  const isByKey = useRef(false);
  useEffect(() => {
    if (isByKey.current) chosenDay.current?.focus();
    isByKey.current = false;
  }, [date]);

  const moveByKey = (event: { key: string; preventDefault(): void }) => {
    const next = dayAfterKey(date, event.key);
    if (!next) return;
    event.preventDefault();
    isByKey.current = true;
    onChange(next);
  };

  const isChosen = (day: Date) => day.toDateString() === date.toDateString();
  const weeks = monthGrid(month);
  const hasChosen = weeks.flat().some((day) => day && isChosen(day));
  return (
    <View style={styles.calendar}>
      <View style={styles.bar}>
        <MonthButton name="chevron-back" month={addMonths(month, -1)} onPress={setMonth} />
        <Text style={text(16)} fontWeight="600" aria-live="polite">
          {formatDate(month, 'MMMM YYYY')}
        </Text>
        <MonthButton name="chevron-forward" month={addMonths(month, 1)} onPress={setMonth} />
      </View>
      <View style={styles.week} aria-hidden>
        {WEEKDAYS.map((weekday) => (
          <Text key={weekday} style={[styles.cell, styles.weekday]} fontWeight="500">
            {getLocalizedWeekdayName(weekday, 'narrow')}
          </Text>
        ))}
      </View>
      <View {...{ onKeyDown: moveByKey }} style={styles.weeks}>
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
                  style={({ pressed }) => [
                    styles.cell,
                    styles.day,
                    pressed && styles.pressed,
                    isChosen(day) && styles.chosen,
                  ]}
                >
                  <Text
                    style={[
                      text(15),
                      isToday(day) && styles.today,
                      isChosen(day) && styles.chosenText,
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
    </View>
  );
}

interface MonthButtonProps {
  name: 'chevron-back' | 'chevron-forward';
  month: Date;
  onPress(month: Date): void;
}

function MonthButton({ name, month, onPress }: MonthButtonProps) {
  return (
    <Icon
      name={name}
      type="ionicon"
      size={20}
      color={colors.dark_neutral_3}
      label={formatDate(month, 'MMMM YYYY')}
      onPress={() => onPress(month)}
      containerStyle={styles.monthButton}
    />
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
  calendar: { paddingHorizontal: 16 },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  monthButton: { width: 44, height: 44, borderRadius: 22 },
  // Six weeks high, so that the buttons below stay in their place from month to month.
  weeks: { minHeight: 6 * CELL },
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  // Narrower on the smallest phones.
  cell: { width: CELL, flexShrink: 1, textAlign: 'center' },
  weekday: { ...text(12, colors.dark_neutral_2), paddingVertical: 6 },
  day: { height: CELL, borderRadius: CELL / 2, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: colors.light_neutral_2 },
  chosen: { backgroundColor: colors.info_5 },
  today: { color: colors.info_5 },
  chosenText: { color: colors.white },
});
