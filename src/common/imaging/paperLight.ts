import { lightOf, type Pixels } from './findDocument';

/** Ink stays ink: what is darker than this share of the paper around it turns black. */
export const INK = 0.18;
/** Creases and stains that are brighter than this share turn white. */
export const PAPER = 0.94;

/** Darker surroundings than this belong to the picture itself, not to a shadow on it. */
const DARKEST_PAPER = 0.4;
const REACH = 3;

/**
 * How bright the paper itself is at every place of a small picture, 0 to 255: the brightest nearby,
 * so that print doesn't count. Dividing by it takes shadows off a photographed sheet.
 */
export function paperLight(picture: Pixels): Uint8Array {
  const light = lightOf(picture);
  const brightest = light.reduce((most, value) => Math.max(most, value), 1);
  const floor = brightest * DARKEST_PAPER;
  const nearby = spread(light, picture, (values) => Math.max(...values, floor));
  return spread(nearby, picture, (values) => values.reduce((a, b) => a + b, 0) / values.length);
}

/** Takes every value together with its neighbours: first those of its row, then of its column. */
function spread(
  values: Uint8Array,
  { width, height }: Pixels,
  combine: (values: number[]) => number,
): Uint8Array {
  const along = (source: Uint8Array, step: number, length: number) =>
    source.map((_, at) => {
      const place = Math.floor(at / step) % length;
      const nearby: number[] = [];
      for (let i = -REACH; i <= REACH; i += 1) {
        if (place + i >= 0 && place + i < length) nearby.push(source[at + i * step] ?? 0);
      }
      return combine(nearby);
    });
  return along(along(values, 1, width), width, height);
}
