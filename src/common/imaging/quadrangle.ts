export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** Corners as fractions of the image's width and height, clockwise from the top left. */
export type Quadrangle = readonly [Point, Point, Point, Point];

export const WHOLE_IMAGE: Quadrangle = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
];

/** x = (a·u + b·v + c) / (g·u + h·v + 1), y = (d·u + e·v + f) / (g·u + h·v + 1). */
export interface Projection {
  a: number;
  b: number;
  c: number;
  d: number;
  e: number;
  f: number;
  g: number;
  h: number;
}

/** Returns the perspective transform from a point in the straightened image to the source image. */
export function projectionOnto([p0, p1, p2, p3]: Quadrangle): Projection {
  const right = { x: p1.x - p2.x, y: p1.y - p2.y };
  const bottom = { x: p3.x - p2.x, y: p3.y - p2.y };
  const skew = { x: p0.x - p1.x + p2.x - p3.x, y: p0.y - p1.y + p2.y - p3.y };
  const area = right.x * bottom.y - bottom.x * right.y;
  const g = (skew.x * bottom.y - bottom.x * skew.y) / area;
  const h = (right.x * skew.y - skew.x * right.y) / area;
  return {
    a: p1.x - p0.x + g * p1.x,
    b: p3.x - p0.x + h * p3.x,
    c: p0.x,
    d: p1.y - p0.y + g * p1.y,
    e: p3.y - p0.y + h * p3.y,
    f: p0.y,
    g,
    h,
  };
}

/** Returns the pixel size of the quadrangle's content after perspective correction. */
export function straightenedSize(corners: Quadrangle, image: Size): Size {
  const [p0, p1, p2, p3] = corners.map(({ x, y }) => ({
    x: x * image.width,
    y: y * image.height,
  })) as unknown as Quadrangle;
  const length = (from: Point, to: Point) => Math.hypot(to.x - from.x, to.y - from.y);
  return {
    width: Math.max(1, Math.round(Math.max(length(p0, p1), length(p3, p2)))),
    height: Math.max(1, Math.round(Math.max(length(p0, p3), length(p1, p2)))),
  };
}

/** Scales a size down, keeping its aspect ratio, so that neither side exceeds `longest`. */
export function fitted({ width, height }: Size, longest: number): Size {
  const scale = Math.min(1, longest / Math.max(width, height));
  return {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
  };
}

/** Whether the corners form a convex, clockwise quadrangle, which straightening requires. */
export function isConvex(corners: Quadrangle): boolean {
  return corners.every((corner, index) => {
    const next = corners[(index + 1) % 4] ?? corner;
    const after = corners[(index + 2) % 4] ?? corner;
    const turn =
      (next.x - corner.x) * (after.y - next.y) - (next.y - corner.y) * (after.x - next.x);
    return turn > 0.0005;
  });
}
