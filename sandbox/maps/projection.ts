import type { Point } from '../domains/googlePlaces';

/** On a square map of the whole world: from 0 to 1, eastwards and southwards. */
export type MapPoint = [x: number, y: number];

/** The poles lie beyond the map. */
const NORTHMOST = 85.0511;

/** The projection that web maps share. */
export function toMap({ lat, lng }: Point): MapPoint {
  const latitude = (Math.max(-NORTHMOST, Math.min(NORTHMOST, lat)) * Math.PI) / 180;
  return [(lng + 180) / 360, (1 - Math.asinh(Math.tan(latitude)) / Math.PI) / 2];
}
