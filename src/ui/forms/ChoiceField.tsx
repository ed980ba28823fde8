import { useState } from 'react';

import { ListDialog } from '#/ui/pickers/ListDialog';

import type { ChoiceFieldProps } from './ChoiceFieldProps';
import { FieldButton } from './FieldButton';

/** A field that opens a list dialog, where tapping an item selects it. */
export function ChoiceField({
  label,
  text,
  placeholder,
  chooserTitle,
  items,
  selectedKey,
  onSelect,
  error,
  containerStyle,
}: ChoiceFieldProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <FieldButton
        label={label}
        value={text}
        placeholder={placeholder}
        chevron="down"
        onPress={() => setOpen(true)}
        error={error}
        containerStyle={containerStyle}
      />
      <ListDialog
        isVisible={isOpen}
        title={chooserTitle}
        items={items}
        selectedKey={selectedKey}
        onSelect={(key) => {
          setOpen(false);
          onSelect(key);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
