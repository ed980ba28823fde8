import { StyleSheet } from 'react-native';

export const addressStyles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, marginHorizontal: 20 },
  // Phones fit two columns per row, because three would truncate their labels.
  column: { flexGrow: 1, flexBasis: 130, minWidth: 0, marginHorizontal: 0 },
});
