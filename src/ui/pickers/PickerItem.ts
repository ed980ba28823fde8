/** One choice of a picker; the key is what the picker reports. */
export interface PickerItem {
  key: string;
  label: string;
}
