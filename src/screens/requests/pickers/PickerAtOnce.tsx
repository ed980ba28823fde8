import { useState } from 'react';

import { FieldButton } from '#/ui/forms/FieldButton';
import type { PickerItem } from '#/ui/pickers/PickerItem';

import { Chooser } from './Chooser';

interface Props {
  label: string;
  chooserTitle: string;
  items: PickerItem[];
  selectedKey?: string;
  onPick(key: string): Promise<void> | void;
}

/** A picker field that applies a choice immediately, while its chooser is still open. */
export function PickerAtOnce({ label, chooserTitle, items, selectedKey, onPick }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <FieldButton
        label={label}
        value={items.find(({ key }) => key === selectedKey)?.label}
        chevron="down"
        onPress={() => setOpen(true)}
      />
      <Chooser
        isVisible={isOpen}
        title={chooserTitle}
        items={items}
        selectedKey={selectedKey}
        onPick={onPick}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
