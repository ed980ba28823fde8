import { ListDialog } from '#/ui/pickers/ListDialog';

import type { ChooserProps } from './ChooserProps';

/** The dialog stays open until `onPick` has resolved. */
export function Chooser({ onPick, onClose, ...list }: ChooserProps) {
  const pick = async (key: string) => {
    await onPick(key);
    onClose();
  };
  return <ListDialog {...list} onSelect={pick} onClose={onClose} />;
}
