import { getCurrentPositionAsync } from 'expo-location';

import type { Coordinates } from './mapTypes';

/** Returns the device's current position. Rejects without the location permission. */
export async function getCurrentPosition(): Promise<Coordinates> {
  const { coords } = await getCurrentPositionAsync();
  return { latitude: coords.latitude, longitude: coords.longitude };
}
