import { StyleSheet } from 'react-native';

export const CommonStyles = StyleSheet.create({
  /** A spinner that has the screen to itself. */
  activityIndicator: { flex: 1, height: 80, alignContent: 'center' },
});
