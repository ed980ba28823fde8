/** A wheel on iOS, a field that opens a dialog on Android, a select box in the browser. */
export { Picker } from '@react-native-picker/picker';
