import { useFocusEffect } from '@react-navigation/native';

import type { PickerExit } from './PickerExit';

/** Lets the exit be taken only while its screen is in front. */
export function usePickerExit(exit: PickerExit) {
  useFocusEffect(exit.open);
}
