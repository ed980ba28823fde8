import type { StyleProp, ViewStyle } from 'react-native';

import type { PickerItem } from '#/ui/pickers/PickerItem';

export interface ChoiceFieldProps {
  label: string;
  /** What the field shows of the choice. */
  text?: string;
  placeholder: string;
  chooserTitle: string;
  items: PickerItem[];
  selectedKey?: string;
  /** Called without a key for the empty item. */
  onSelect(key?: string): void;
  /** Only iOS lets a choice be taken back, with an item for none at the head of the wheel. */
  hasEmptyItem?: boolean;
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
}
