import type { PickerItem } from '#/ui/pickers/PickerItem';

export interface SelectInputProps<Item extends object = { key: string; value: string }> {
  /** The row's label. */
  name: string;
  placeholder?: string;
  /** The key of the chosen item. */
  value?: string;
  items: readonly Item[];
  /** Called with the key of the chosen item, or with the empty text for the empty item. */
  onChange(key: string): void;
  isLoading?: boolean;
  /** What is wrong with the choice. */
  error?: string;
  keyFieldName?: keyof Item & string;
  valueFieldName?: keyof Item & string;
  showEmptyItem?: boolean;
  isLastItem?: boolean;
  /** Only for iOS. */
  hideBorders?: boolean;
}

const EMPTY_ITEM: PickerItem = { key: '', label: '-----' };

/** The offered records as the pickers take them, whatever their key and label are called. */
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

/** The label of the chosen item; the empty item has none to show. */
export const chosenLabel = (choices: PickerItem[], value?: string) =>
  value ? choices.find((choice) => choice.key === value)?.label : undefined;
