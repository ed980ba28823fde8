import type { PickerItem } from '#/ui/pickers/PickerItem';

export interface SelectInputProps<Item extends object = { key: string; value: string }> {
  /** The row's label. */
  name: string;
  placeholder?: string;
  /** The key of the chosen item. */
  value?: string;
  items: readonly Item[];
  /** Called with the chosen item's key, which is an empty string for the empty item. */
  onChange(key: string): void;
  isLoading?: boolean;
  /** The validation message shown below the row. */
  error?: string;
  keyFieldName?: keyof Item & string;
  valueFieldName?: keyof Item & string;
  showEmptyItem?: boolean;
  isLastItem?: boolean;
  /** This has an effect only on iOS. */
  hideBorders?: boolean;
}

const EMPTY_ITEM: PickerItem = { key: '', label: '-----' };

/** Maps the items to `PickerItem`s, using the fields `keyFieldName` and `valueFieldName`. */
export function pickerItemsOf<Item extends object>({
  items,
  keyFieldName = 'key' as keyof Item & string,
  valueFieldName = 'value' as keyof Item & string,
  showEmptyItem = false,
}: SelectInputProps<Item>): PickerItem[] {
  const choices = items.map((item) => ({
    key: String(item[keyFieldName] ?? ''),
    label: String(item[valueFieldName] ?? ''),
  }));
  return showEmptyItem ? [EMPTY_ITEM, ...choices] : choices;
}

/** Returns the chosen item's label, or undefined for the empty item. */
export const chosenLabel = (choices: PickerItem[], value?: string) =>
  value ? choices.find((choice) => choice.key === value)?.label : undefined;
