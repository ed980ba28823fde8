import type { MapPoint } from './projection';

/** The part of an outline that lies within a square, whose sides are at these two values of x and y. */
export function clip(points: MapPoint[], low: number, high: number): MapPoint[] {
  let part = points;
  for (const axis of [0, 1] as const) {
    part = clipAt(part, axis, low, 1);
    part = clipAt(part, axis, high, -1);
  }
  return part;
}

/** Cuts along one side, and follows that side where the outline leaves the square. */
function clipAt(points: MapPoint[], axis: 0 | 1, side: number, inwards: 1 | -1): MapPoint[] {
  const isInside = (point: MapPoint) => (point[axis] - side) * inwards >= 0;
  return points.flatMap((point, index) => {
    const previous = points.at(index - 1) ?? point;
    const crossing =
      isInside(point) === isInside(previous) ? [] : [cross(previous, point, axis, side)];
    return isInside(point) ? [...crossing, point] : crossing;
  });
}

function cross(from: MapPoint, to: MapPoint, axis: 0 | 1, side: number): MapPoint {
  const part = (side - from[axis]) / (to[axis] - from[axis]);
  return [from[0] + part * (to[0] - from[0]), from[1] + part * (to[1] - from[1])];
}
