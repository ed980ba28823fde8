import { useState } from 'react';

import type { PickerItem } from '#/ui/pickers/PickerItem';
import { WheelSheet } from '#/ui/pickers/WheelSheet';

import type { ChoiceFieldProps } from './ChoiceFieldProps';
import { FieldButton } from './FieldButton';

const EMPTY_ITEM: PickerItem = { key: '', label: '-' };

/** A field that opens a wheel picker. The value changes only when the user presses "Select". */
export function ChoiceField({
  label,
  text,
  placeholder,
  chooserTitle,
  items,
  selectedKey,
  onSelect,
  hasEmptyItem = false,
  error,
  containerStyle,
}: ChoiceFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const [turnedTo, setTurnedTo] = useState<string>();
  const offered = hasEmptyItem ? [EMPTY_ITEM, ...items] : items;
  // A wheel always shows some item, so fall back to the first one and let "Select" confirm that.
  const wheelKey = offered.some(({ key }) => key === turnedTo) ? turnedTo : offered[0]?.key;
  return (
    <>
      <FieldButton
        label={label}
        value={text}
        placeholder={placeholder}
        chevron="down"
        onPress={() => {
          setTurnedTo(selectedKey);
          setOpen(true);
        }}
        error={error}
        containerStyle={containerStyle}
      />
      <WheelSheet
        isVisible={isOpen}
        title={chooserTitle}
        items={offered}
        selectedKey={wheelKey}
        onTurn={setTurnedTo}
        onSelect={() => {
          setOpen(false);
          onSelect(wheelKey || undefined);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
