import NativeDateTimePicker, {
  DateTimePickerAndroid,
} from '@react-native-community/datetimepicker';

export type DateTimeMode = 'date' | 'time' | 'datetime';

/** The calendar and clock that iOS draws inside a view. */
export const InlineDateTimePicker = NativeDateTimePicker;

function openDialog(mode: 'date' | 'time', value: Date): Promise<Date | undefined> {
  return new Promise((resolve, reject) =>
    DateTimePickerAndroid.open({
      mode,
      value,
      is24Hour: true,
      onValueChange: (_event, date) => resolve(date),
      onDismiss: () => resolve(undefined),
      onError: reject,
    }),
  );
}

/** Android's own dialogs, the day's before the time's; resolves with nothing when cancelled. */
export async function openDateTimeDialogs(mode: DateTimeMode, value: Date) {
  const day = mode === 'time' ? value : await openDialog('date', value);
  if (!day || mode === 'date') return day;
  return openDialog('time', day);
}
