import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'react-native';

/** Keeps the phone's clock readable over a dark screen, as long as no other screen lies above it. */
export function LightStatusBar() {
  return useIsFocused() && <StatusBar barStyle="light-content" />;
}
