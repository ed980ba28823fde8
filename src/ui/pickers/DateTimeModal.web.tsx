import { useState, type CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { formatDate } from '#/i18n/dates';
import { Text } from '#/ui/components/Text';
import { Dialog } from '#/ui/overlays/Dialog';
import { TextAction } from '#/ui/overlays/TextAction';
import { colors, fontFamily, text } from '#/ui/theme/theme';

import type { DateTimeModalProps } from './DateTimeModal';
import { MonthCalendar } from './MonthCalendar';
import { onDay } from './monthGrid';

/** The browser's replacement for the native date and time dialogs. */
export function DateTimeModal({ isVisible, onClose, ...choice }: DateTimeModalProps) {
  const { t } = useTranslation();
  return (
    <Dialog isVisible={isVisible} label={t('common:date')} onClose={onClose}>
      <Choice {...choice} onClose={onClose} />
    </Dialog>
  );
}

/** This remounts each time the dialog opens, which discards a cancelled choice. */
function Choice({ mode, value, onConfirm, onClose }: Omit<DateTimeModalProps, 'isVisible'>) {
  const { t } = useTranslation();
  const [date, setDate] = useState(() => value ?? new Date());
  return (
    <>
      <ScrollView>
        <View style={styles.head}>
          {mode !== 'time' && <DateField date={date} onChange={setDate} label={t('common:date')} />}
          {mode !== 'date' && <TimeField date={date} onChange={setDate} />}
        </View>
        {mode !== 'time' && <MonthCalendar date={date} onChange={setDate} />}
      </ScrollView>
      <View style={styles.foot}>
        <TextAction title={t('common:cancel')} onPress={onClose} color={colors.info_5} />
        <TextAction
          title={t('controls:confirm')}
          onPress={() => onConfirm(date)}
          fontWeight="600"
          color={colors.info_5}
        />
      </View>
    </>
  );
}

interface FieldProps {
  date: Date;
  onChange(date: Date): void;
}

/** Lets the user type a date instead of finding it in the calendar. */
function DateField({ date, onChange, label }: FieldProps & { label: string }) {
  // Keep the raw input until blur, so that an incomplete date isn't overwritten while typing.
  const [typed, setTyped] = useState<string>();

  const type = (entry: string) => {
    setTyped(entry);
    const [year = 0, month = 1, day = 1] = entry.split('-').map(Number);
    if (year >= 1000) onChange(onDay(date, new Date(year, month - 1, day)));
  };
  return (
    <>
      {/* Hide the browser's calendar button, as its pop-up would cover our calendar. */}
      <style>{'.date-field::-webkit-calendar-picker-indicator { display: none }'}</style>
      <input
        type="date"
        className="date-field"
        aria-label={label}
        value={typed ?? formatDate(date, 'YYYY-MM-DD')}
        onChange={(event) => type(event.target.value)}
        onBlur={() => setTyped(undefined)}
        style={{ ...field, flex: 1, minWidth: 0 }}
      />
    </>
  );
}

function TimeField({ date, onChange }: FieldProps) {
  const change = (hours: number, minutes: number) => {
    const next = new Date(date);
    next.setHours(hours, minutes);
    onChange(next);
  };
  return (
    <View style={styles.time}>
      <NumberSelect
        label="HH"
        count={24}
        value={date.getHours()}
        onChange={(hours) => change(hours, date.getMinutes())}
      />
      <Text style={text(17)}>:</Text>
      <NumberSelect
        label="MM"
        count={60}
        value={date.getMinutes()}
        onChange={(minutes) => change(date.getHours(), minutes)}
      />
    </View>
  );
}

interface NumberSelectProps {
  label: string;
  count: number;
  value: number;
  onChange(value: number): void;
}

function NumberSelect({ label, count, value, onChange }: NumberSelectProps) {
  return (
    <select
      aria-label={label}
      value={value}
      onChange={(event) => onChange(Number(event.target.value))}
      style={{ ...field, appearance: 'none', textAlign: 'center', width: 48, padding: 0 }}
    >
      {Array.from({ length: count }, (_, number) => (
        <option key={number} value={number}>
          {String(number).padStart(2, '0')}
        </option>
      ))}
    </select>
  );
}

const field: CSSProperties = {
  boxSizing: 'border-box',
  height: 44,
  padding: '0 12px',
  border: 0,
  borderRadius: 10,
  backgroundColor: colors.light_neutral_1,
  color: colors.dark_neutral_6,
  font: `500 17px ${fontFamily}`,
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'center', gap: 8, padding: 16, paddingBottom: 8 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { flexDirection: 'row', justifyContent: 'flex-end', padding: 8 },
});
