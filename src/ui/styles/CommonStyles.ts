import { StyleSheet } from 'react-native';

export const CommonStyles = StyleSheet.create({
  /** A spinner that fills the screen. */
  activityIndicator: { flex: 1, height: 80, alignContent: 'center' },
});
