import { useFocusEffect } from '@react-navigation/native';

import type { PickerExit } from './PickerExit';

/** Enables the picker's exit only while its screen is focused. */
export function usePickerExit(exit: PickerExit) {
  useFocusEffect(exit.open);
}
