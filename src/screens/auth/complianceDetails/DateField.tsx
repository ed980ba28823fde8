import { DetailsField } from '#/ui/forms/DetailsField';
import { DateTimePicker } from '#/ui/forms/DateTimePicker';

interface Props {
  label: string;
  value?: Date;
  onChange: (date: Date) => void;
  error?: string;
}

export function DateField({ label, value, onChange, error }: Props) {
  return (
    <DetailsField label={label} error={error}>
      <DateTimePicker
        label={label}
        value={value}
        onChange={onChange}
        dateFormat="MM/DD/YYYY"
        showFormat
        isDateIconHidden
        isRightAligned
      />
    </DetailsField>
  );
}
