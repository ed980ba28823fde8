import { useState } from 'react';
import { Pressable, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { formatDate } from '#/i18n/dates';
import { DateTimeModal } from '#/ui/pickers/DateTimeModal';

import { DateTimePickerMode } from './DateTimePickerMode';
import { dateTimePickerStyles as styles } from './dateTimePickerStyles';
import { CalendarIcon, ClockIcon } from './fieldIcons';
import { SingleValueField } from './SingleValueField';

interface Props {
  value?: Date;
  /** Called when the user confirms a date. The parent must pass it back as `value`. */
  onChange(date: Date): void;
  mode?: DateTimePickerMode;
  isDisabled?: boolean;
  dateFormat?: string;
  timeFormat?: string;
  /** Uses the format string, instead of dashes, as the placeholder. */
  showFormat?: boolean;
  isDateIconHidden?: boolean;
  isTimeIconHidden?: boolean;
  isRightAligned?: boolean;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  /** The accessibility label. */
  label?: string;
}

/** Turns a format into a placeholder: "MMM DD, YYYY" becomes "---/--/----". */
const outlineOf = (pattern: string, separator: string) =>
  pattern.replace(/\P{L}+/gu, separator).replace(/\p{L}/gu, '-');

export function DateTimePicker({
  value,
  onChange,
  mode = DateTimePickerMode.DATE,
  isDisabled = false,
  dateFormat = 'DD MMM YYYY',
  timeFormat = 'HH:mm',
  showFormat = false,
  isDateIconHidden = false,
  isTimeIconHidden = false,
  isRightAligned = false,
  style,
  iconStyle,
  label,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const [placeholders] = useState(() => ({
    date: showFormat ? dateFormat : outlineOf(dateFormat, '/'),
    time: showFormat ? timeFormat : outlineOf(timeFormat, ':'),
  }));

  const isBoth = mode === DateTimePickerMode.DATE_TIME;
  const date = value ? formatDate(value, dateFormat) : '';
  const time = value ? formatDate(value, timeFormat) : '';
  const shown = mode === DateTimePickerMode.DATE ? date : isBoth ? `${date} ${time}`.trim() : time;

  return (
    <>
      <Pressable
        role="button"
        aria-label={[label, shown].filter(Boolean).join(', ') || undefined}
        disabled={isDisabled}
        onPress={() => setOpen(true)}
        style={[
          styles.wrapper,
          isBoth && styles.multiFieldContainer,
          isRightAligned && styles.rightAlign,
          isDisabled && styles.disabled,
          style,
        ]}
      >
        {mode !== DateTimePickerMode.TIME && (
          <SingleValueField
            icon={<CalendarIcon style={iconStyle} />}
            value={date}
            placeholder={placeholders.date}
            isIconHidden={isDateIconHidden}
            isRightAligned={isRightAligned}
          />
        )}
        {mode !== DateTimePickerMode.DATE && (
          <SingleValueField
            icon={<ClockIcon style={iconStyle} />}
            value={time}
            placeholder={placeholders.time}
            isIconHidden={isBoth ? isTimeIconHidden : isDateIconHidden}
            isRightAligned={isRightAligned}
          />
        )}
      </Pressable>
      <DateTimeModal
        isVisible={isOpen}
        mode={mode}
        value={value}
        onConfirm={(picked) => {
          setOpen(false);
          onChange(picked);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
