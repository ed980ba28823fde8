import type { Coordinates } from './mapTypes';

/** Asked again right after an answer, a browser waits for the user to move, unless that one will do. */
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
