import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

/** Without it an iPhone reads out the name of the screen below, which may be a route's. */
export const headerBack = (headerBackTitle: string): NativeStackNavigationOptions => ({
  headerBackTitle,
});
