import { PLACES, type Place } from '../domains/googlePlaces';
import { clip } from './clip';
import { allCountries, type Ring } from './countries';
import { toMap, type MapPoint } from './projection';

const TILE = 256;
/** Lines go on beyond the edge, where their ends can't be seen. */
const MARGIN = 8;
/** A name may begin in the next tile. */
const NAME_WIDTH = 120;

const look = {
  water: '#cfe3ee',
  land: '#f6f4ee',
  border: '#b9b5ab',
  town: '#e6e0d2',
  country: '#8b8779',
  city: '#4f575e',
};

/** One square of the world map: coasts, borders, and the towns that the sandbox knows. */
export function drawTile(zoom: number, column: number, row: number): string {
  const scale = TILE * 2 ** zoom;
  const onTile = ([x, y]: MapPoint): MapPoint => [
    x * scale - column * TILE,
    y * scale - row * TILE,
  ];
  const near = ([x, y]: MapPoint, distance: number) =>
    x > -distance && x < TILE + distance && y > -distance && y < TILE + distance;

  const land = allCountries()
    .map(({ rings }) => rings.map((ring) => outline(ring, onTile)).join(''))
    .filter(Boolean)
    .map((path) => `<path d="${path}"/>`);

  const countryNames =
    zoom < 3 || zoom > 7
      ? []
      : allCountries().flatMap(({ name, rings }) => {
          const [main] = rings;
          if (!main || (main.east - main.west) * scale < name.length * 9) return [];
          const at = onTile([(main.west + main.east) / 2, (main.north + main.south) / 2]);
          return near(at, NAME_WIDTH) ? [label(at, name, 'country')] : [];
        });

  /** Its name would run into that of an earlier place. */
  const isCrowded = (place: Place) => {
    const [x, y] = toMap(place);
    return PLACES.slice(0, PLACES.indexOf(place)).some((other) => {
      const [otherX, otherY] = toMap(other);
      return Math.abs(otherX - x) * scale < NAME_WIDTH && Math.abs(otherY - y) * scale < 16;
    });
  };

  const isShown = (place: Place) => (place.street ? zoom >= 11 && !isCrowded(place) : zoom >= 5);
  const cities = PLACES.filter(isShown).flatMap((place) => {
    const at = onTile(toMap(place));
    const radius = place.street ? 0 : 5e-5 * scale;
    if (!near(at, NAME_WIDTH + radius)) return [];
    const [x, y] = at.map(round);
    return [
      {
        area: `<circle cx="${x}" cy="${y}" r="${round(radius)}"/>`,
        name:
          `<circle cx="${x}" cy="${y}" r="2.5" fill="${look.city}"/>` +
          (place.street
            ? label([at[0] + 7, at[1] + 4], place.street, 'street')
            : label([at[0], at[1] - 8], place.city, 'city')),
      },
    ];
  });

  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}">`,
    `<style>text{font:11px sans-serif;text-anchor:middle;paint-order:stroke;stroke:${look.land};stroke-width:3px}`,
    `.country{fill:${look.country};letter-spacing:1px}.city{fill:${look.city};font-weight:600}.street{fill:${look.city};text-anchor:start}</style>`,
    `<rect width="100%" height="100%" fill="${look.water}"/>`,
    `<g fill="${look.land}" fill-rule="evenodd" stroke="${look.border}">${land.join('')}</g>`,
    `<defs><radialGradient id="town"><stop offset="0.4" stop-color="${look.town}"/>`,
    `<stop offset="1" stop-color="${look.town}" stop-opacity="0"/></radialGradient></defs>`,
    `<g fill="url(#town)">${cities.map(({ area }) => area).join('')}</g>`,
    ...countryNames,
    ...cities.map(({ name }) => name),
    '</svg>',
  ].join('');
}

function outline(ring: Ring, onTile: (point: MapPoint) => MapPoint): string {
  const [west, north] = onTile([ring.west, ring.north]);
  const [east, south] = onTile([ring.east, ring.south]);
  const isSeen = east > -MARGIN && west < TILE + MARGIN && south > -MARGIN && north < TILE + MARGIN;
  if (!isSeen || Math.max(east - west, south - north) < 1) return '';
  const points: MapPoint[] = [];
  let [lastX, lastY] = [Infinity, Infinity];
  for (const point of ring.points) {
    const [x, y] = onTile(point);
    // What is finer than a pixel only costs time.
    if (Math.abs(x - lastX) < 0.7 && Math.abs(y - lastY) < 0.7) continue;
    points.push([x, y]);
    [lastX, lastY] = [x, y];
  }
  const clipped = clip(points, -MARGIN, TILE + MARGIN);
  return clipped.length > 2
    ? `M${clipped.map((point) => point.map(round).join(' ')).join('L')}Z`
    : '';
}

const label = ([x, y]: MapPoint, name: string, kind: 'country' | 'city' | 'street') =>
  `<text class="${kind}" x="${round(x)}" y="${round(y)}">${name.replace(/[<&]/g, '')}</text>`;

const round = (value: number) => Math.round(value * 10) / 10;
