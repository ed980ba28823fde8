import { StyleSheet } from 'react-native';

/** The foot of every form that asks for something. */
export const requestStyles = StyleSheet.create({
  foot: { gap: 12, paddingHorizontal: 40, paddingTop: 12 },
  error: { fontSize: 16, lineHeight: 20, textAlign: 'center' },
});
