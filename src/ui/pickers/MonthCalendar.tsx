import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { formatDate, getMonthName } from '#/i18n/dates';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { ChoiceGrid } from './ChoiceGrid';
import { DayGrid } from './DayGrid';
import { addMonths } from './monthGrid';

interface Props {
  date: Date;
  onChange(date: Date): void;
}

/** A calendar for picking a day. Pressing its title opens a year grid, followed by a month grid. */
export function MonthCalendar({ date, onChange }: Props) {
  const [month, setMonth] = useState(date);
  const [shownDate, setShownDate] = useState(date);
  const [step, setStep] = useState<'day' | 'year' | 'month'>('day');
  const [hasChosenMonth, setHasChosenMonth] = useState(false);
  if (date !== shownDate) {
    setShownDate(date);
    setMonth(date);
  }

  const turnTo = (next: Date) => {
    setMonth(next);
    setStep('day');
  };
  const chooseYear = (year: number) => {
    onChange(addMonths(month, (year - month.getFullYear()) * 12));
    setStep('month');
  };
  const chooseMonth = (index: number) => {
    onChange(addMonths(month, index - month.getMonth()));
    setHasChosenMonth(true);
    setStep('day');
  };

  return (
    <View style={styles.calendar}>
      <View style={styles.bar}>
        <MonthButton name="chevron-back" month={addMonths(month, -1)} onPress={turnTo} />
        <Pressable
          role="button"
          aria-expanded={step !== 'day'}
          onPress={() => setStep(step === 'day' ? 'year' : 'day')}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <Text style={text(16)} fontWeight="600" aria-live="polite">
            {formatDate(month, 'MMMM YYYY')}
          </Text>
          <Icon
            name={step === 'day' ? 'chevron-down' : 'chevron-up'}
            type="ionicon"
            size={16}
            color={colors.dark_neutral_3}
          />
        </Pressable>
        <MonthButton name="chevron-forward" month={addMonths(month, 1)} onPress={turnTo} />
      </View>
      <View style={styles.body}>
        {step === 'day' && (
          <DayGrid month={month} date={date} onChange={onChange} autoFocus={hasChosenMonth} />
        )}
        {step === 'year' && (
          <ChoiceGrid
            key={step}
            choices={yearsAround(month.getFullYear())}
            chosen={month.getFullYear()}
            columns={4}
            onChoose={chooseYear}
          />
        )}
        {step === 'month' && (
          <ChoiceGrid
            key={step}
            choices={MONTHS.map((index) => ({
              value: index,
              label: getMonthName(undefined, index + 1, 'MMM'),
            }))}
            chosen={month.getMonth()}
            columns={3}
            onChoose={chooseMonth}
          />
        )}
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

const MONTHS = Array.from({ length: 12 }, (_, index) => index);

/** Lists the years from 1900 (for birth dates) to 20 years ahead, extended to include `chosen`. */
function yearsAround(chosen: number) {
  const first = Math.min(1900, chosen);
  const last = Math.max(new Date().getFullYear() + 20, chosen);
  return Array.from({ length: last - first + 1 }, (_, index) => ({
    value: first + index,
    label: String(first + index),
  }));
}

const styles = StyleSheet.create({
  calendar: { paddingHorizontal: 16 },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  monthButton: { width: 44, height: 44, borderRadius: 22 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 22,
  },
  pressed: { backgroundColor: colors.light_neutral_2 },
  // The height fits the weekday row and six weeks, so the buttons below never move.
  body: { height: 292 },
});
