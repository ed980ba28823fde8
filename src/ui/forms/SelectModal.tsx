import type { StyleProp, ViewStyle } from 'react-native';

import { ChoiceField } from './ChoiceField';

interface Props<Value extends string> {
  items: readonly { value: Value; label: string }[];
  /** The field's label, which is also the picker's title. */
  title: string;
  placeholder: string;
  selectedItem?: Value;
  /** Called with undefined when the empty item is selected. */
  onSelectItem(value?: Value): void;
  containerStyle?: StyleProp<ViewStyle>;
  /** Adds an empty item that clears the selection. Only iOS supports this. */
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
