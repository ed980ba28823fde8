import { endpoint, type Endpoint } from '#/services/endpoint';
import { placesApi, timeZoneApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { Reply } from '../http/Reply';
import type { Apis } from './domains';
import {
  addressOf,
  distanceBetween,
  findPlaces,
  nearestPlace,
  PLACES,
  pointOf,
  type Place,
  type Point,
} from './googlePlaces';

/** Query: `key`, and `address` or `latlng`. */
const geocode = endpoint<object>('GET', '/geocode/json');
/** Query: `key`, `origin`, `destination`, `waypoints` (joined by "|"). */
const directions = endpoint<object>('GET', '/directions/json');

const MOST_SUGGESTIONS = 5;

/** Google's web services as far as the app asks them. They answer 200 and say in `status` how it went. */
export function google({ '/maps/api': maps }: Apis) {
  const on = (api: Endpoint<unknown>, answer: (query: URLSearchParams) => object | undefined) =>
    maps.on(api, (call) => answerWithKey(call, answer), 'anyone');

  on(below('/place', placesApi.autocomplete), (query) => ({
    predictions: findPlaces(query.get('input') ?? '')
      .slice(0, MOST_SUGGESTIONS)
      .map((place) => ({ description: addressOf(place), place_id: place.id })),
  }));

  on(below('/place', placesApi.details), (query) => {
    const place = PLACES.find(({ id }) => id === query.get('place_id'));
    return place && { result: detailsOf(place) };
  });

  on(below('/timezone', timeZoneApi.get), (query) => {
    const point = pointOf(query.get('location'));
    const place = point && nearestPlace(point);
    return place && { timeZoneId: place.timeZone };
  });

  on(geocode, (query) => {
    const point = pointOf(query.get('latlng'));
    const place = point ? nearestPlace(point) : findPlaces(query.get('address') ?? '')[0];
    return place && { results: [detailsOf(place)] };
  });

  on(directions, (query) => {
    const stops = [
      query.get('origin'),
      ...(query.get('waypoints')?.split('|') ?? []),
      query.get('destination'),
    ].map(stopOf);
    return stops.every((stop) => stop !== undefined)
      ? { routes: [routeThrough(stops)] }
      : undefined;
  });
}

const below = <E extends Endpoint<unknown>>(prefix: string, api: E): E => ({
  ...api,
  path: prefix + api.path,
});

function answerWithKey(
  { query }: Call<unknown>,
  answer: (query: URLSearchParams) => object | undefined,
) {
  if (!query.get('key')) return Reply.json({ status: 'REQUEST_DENIED' });
  const found = answer(query);
  return Reply.json(found ? { ...found, status: 'OK' } : { status: 'ZERO_RESULTS' });
}

function detailsOf(place: Place) {
  const { street, city, country, countryCode, lat, lng } = place;
  const component = (type: string, long_name: string, short_name = long_name) => ({
    types: [type, 'political'],
    long_name,
    short_name,
  });
  return {
    place_id: place.id,
    formatted_address: addressOf(place),
    address_components: [
      ...(street ? [{ types: ['route'], long_name: street, short_name: street }] : []),
      component('locality', city),
      component('country', country, countryCode),
    ],
    geometry: { location: { lat, lng } },
  };
}

/** A stop is named by its coordinates or its address. */
const stopOf = (text: string | null): Point | undefined =>
  pointOf(text) ?? findPlaces(text ?? '')[0];

/** Roads are a quarter longer than the straight way. */
const DETOUR = 1.25;

function routeThrough(stops: Point[]) {
  const legs = stops.slice(1).map((end, index) => {
    const start = stops[index] ?? end;
    const metres = Math.round(distanceBetween(start, end) * DETOUR * 1000);
    return {
      distance: { value: metres, text: `${(metres / 1000).toFixed(1)} km` },
      // At 80 km/h.
      duration: { value: Math.round(metres / 22), text: `${Math.round(metres / 1333)} mins` },
      start_location: { lat: start.lat, lng: start.lng },
      end_location: { lat: end.lat, lng: end.lng },
    };
  });
  return { summary: '', legs, overview_polyline: { points: encodePolyline(stops) } };
}

/** Google's encoded polyline: differences in 1e-5 degrees, five bits to a character. */
function encodePolyline(points: Point[]) {
  let text = '';
  let last = [0, 0];
  for (const { lat, lng } of points) {
    const next = [Math.round(lat * 1e5), Math.round(lng * 1e5)];
    next.forEach((value, index) => {
      const difference = value - (last[index] ?? 0);
      let bits = difference < 0 ? ~(difference << 1) : difference << 1;
      for (; bits >= 0x20; bits >>= 5) text += String.fromCharCode((0x20 | (bits & 0x1f)) + 63);
      text += String.fromCharCode(bits + 63);
    });
    last = next;
  }
  return text;
}
