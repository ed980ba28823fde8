import type { Coordinates } from '#/platform/mapTypes';
import type { MileageLocation } from '#/stores/navigation/routes';

/** Converts coordinates and a label into a trip's stop. */
export const toLocation = (
  index: number,
  { latitude, longitude }: Coordinates,
  label: string,
  isCurrentLocation: boolean,
): MileageLocation => ({
  index,
  coordinates: { latitude: String(latitude), longitude: String(longitude) },
  label,
  isCurrentLocation,
});
