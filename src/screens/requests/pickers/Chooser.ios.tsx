import { WheelSheet } from '#/ui/pickers/WheelSheet';

import type { ChooserProps } from './ChooserProps';

/** Turning the wheel is the choice: both buttons of the sheet only close it. */
export function Chooser({ onPick, onClose, ...wheel }: ChooserProps) {
  return (
    <WheelSheet
      {...wheel}
      onTurn={(key) => void onPick(key)}
      onSelect={onClose}
      onClose={onClose}
    />
  );
}
