import { ListDialog } from '#/ui/pickers/ListDialog';

import type { ChooserProps } from './ChooserProps';

/** Stays until what follows from the pick has loaded. */
export function Chooser({ onPick, onClose, ...list }: ChooserProps) {
  const pick = async (key: string) => {
    await onPick(key);
    onClose();
  };
  return <ListDialog {...list} onSelect={pick} onClose={onClose} />;
}
