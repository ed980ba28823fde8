import NativeDateTimePicker, {
  DateTimePickerAndroid,
} from '@react-native-community/datetimepicker';

export type DateTimeMode = 'date' | 'time' | 'datetime';

/** The native iOS date and time picker, which renders inline. */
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

/** Opens Android's date dialog, time dialog, or both in turn. Resolves to undefined on cancel. */
export async function openDateTimeDialogs(mode: DateTimeMode, value: Date) {
  const day = mode === 'time' ? value : await openDialog('date', value);
  if (!day || mode === 'date') return day;
  return openDialog('time', day);
}
