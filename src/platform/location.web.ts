import type { Coordinates } from './mapTypes';

/**
 * Accept a cached position up to this age. Otherwise a browser that was just asked waits for the
 * user to move before it responds again.
 */
const OLDEST_MS = 60_000;

export function getCurrentPosition(): Promise<Coordinates> {
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ message }) => reject(new Error(message)),
      { maximumAge: OLDEST_MS },
    ),
  );
}
