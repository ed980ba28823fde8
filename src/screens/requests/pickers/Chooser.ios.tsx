import { WheelSheet } from '#/ui/pickers/WheelSheet';

import type { ChooserProps } from './ChooserProps';

/** Turning the wheel picks the value right away, so both of the sheet's buttons only close it. */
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
