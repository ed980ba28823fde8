import { StyleSheet } from 'react-native';

/** Styles for the footer of every request form. */
export const requestStyles = StyleSheet.create({
  foot: { gap: 12, paddingHorizontal: 40, paddingTop: 12 },
  error: { fontSize: 16, lineHeight: 20, textAlign: 'center' },
});
