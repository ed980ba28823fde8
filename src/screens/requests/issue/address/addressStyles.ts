import { StyleSheet } from 'react-native';

export const addressStyles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, marginHorizontal: 20 },
  // Two in a row on a phone: three would cut off what they ask for.
  column: { flexGrow: 1, flexBasis: 130, minWidth: 0, marginHorizontal: 0 },
});
