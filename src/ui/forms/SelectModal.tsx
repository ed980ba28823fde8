import type { StyleProp, ViewStyle } from 'react-native';

import { ChoiceField } from './ChoiceField';

interface Props<Value extends string> {
  items: readonly { value: Value; label: string }[];
  /** Names the field and its chooser. */
  title: string;
  placeholder: string;
  selectedItem?: Value;
  /** Called without a value for the empty item. */
  onSelectItem(value?: Value): void;
  containerStyle?: StyleProp<ViewStyle>;
  /** Only iOS has the empty item. */
  displayEmptyItem?: boolean;
}

/** A labelled field for one of a few values. */
export function SelectModal<Value extends string>({
  items,
  title,
  placeholder,
  selectedItem,
  onSelectItem,
  containerStyle,
  displayEmptyItem = true,
}: Props<Value>) {
  return (
    <ChoiceField
      label={title}
      text={items.find(({ value }) => value === selectedItem)?.label}
      placeholder={placeholder}
      chooserTitle={title}
      items={items.map(({ value, label }) => ({ key: value, label }))}
      selectedKey={selectedItem}
      onSelect={(key) => onSelectItem(items.find(({ value }) => value === key)?.value)}
      hasEmptyItem={displayEmptyItem}
      containerStyle={containerStyle}
    />
  );
}
