import { getCurrentPositionAsync } from 'expo-location';

import type { Coordinates } from './mapTypes';

/** Where the phone is now. Fails without the user's permission. */
export async function getCurrentPosition(): Promise<Coordinates> {
  const { coords } = await getCurrentPositionAsync();
  return { latitude: coords.latitude, longitude: coords.longitude };
}
