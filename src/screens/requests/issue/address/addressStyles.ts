import { StyleSheet } from 'react-native';

export const addressStyles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, marginHorizontal: 20 },
  column: { flex: 1, minWidth: 0, marginHorizontal: 0 },
});
