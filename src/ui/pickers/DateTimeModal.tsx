import { useEffect, useEffectEvent } from 'react';

import { openDateTimeDialogs, type DateTimeMode } from '#/platform/dateTimePicker';

export interface DateTimeModalProps {
  isVisible: boolean;
  mode: DateTimeMode;
  /** The picker's initial value. It defaults to now. */
  value?: Date;
  onConfirm(date: Date): void;
  onClose(): void;
}

/** Opens Android's date and time dialogs. The parent must hide it on `onConfirm` and `onClose`. */
export function DateTimeModal({ isVisible, mode, value, onConfirm, onClose }: DateTimeModalProps) {
  const open = useEffectEvent(() => openDateTimeDialogs(mode, value ?? new Date()));
  const confirm = useEffectEvent(onConfirm);
  const close = useEffectEvent(onClose);

  useEffect(() => {
    if (!isVisible) return;
    let isCurrent = true;
    const finish = (date?: Date) => {
      if (!isCurrent) return;
      if (date) confirm(date);
      else close();
    };
    open().then(finish, () => finish());
    return () => {
      isCurrent = false;
    };
  }, [isVisible]);

  return null;
}
