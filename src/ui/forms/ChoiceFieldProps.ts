import type { StyleProp, ViewStyle } from 'react-native';

import type { PickerItem } from '#/ui/pickers/PickerItem';

export interface ChoiceFieldProps {
  label: string;
  /** The text displayed for the selected item. */
  text?: string;
  placeholder: string;
  chooserTitle: string;
  items: PickerItem[];
  selectedKey?: string;
  /** Called with undefined when the empty item is selected. */
  onSelect(key?: string): void;
  /** Adds an empty first item that clears the selection. Only iOS supports this. */
  hasEmptyItem?: boolean;
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
}
