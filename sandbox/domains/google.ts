/*
 * Answers the Google web service calls for places, time zones, geocoding and directions from the
 * fixed list in googlePlaces, and draws map tiles. Each service hands `on` a function that turns
 * the query into a body, or into undefined when nothing is found; answerWithKey checks the key
 * first and adds the `status` afterwards. Tiles go past that path, as they need no key and return
 * a picture. No state is kept between calls.
 */
import { encode } from '@googlemaps/polyline-codec';

import { endpoint, type Endpoint } from '#/services/endpoint';
import { directionsApi, geocodingApi, placesApi, timeZoneApi } from '#/services/google/paths';
import type { Call } from '../http/Call';
import { Reply } from '../http/Reply';
import { drawTile } from '../maps/drawTile';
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

/** The browser's map is made of these; phones have Google's own. */
const tiles = endpoint<object>('GET', '/tiles/:zoom/:column/:row');

/**
 * "Bristol" matches eight places; the first five in the order of PLACES are offered.
 */
const MOST_SUGGESTIONS = 5;

/** Google's web services as far as the app asks them. They answer 200 and say in `status` how it went. */
export function google({ '/maps/api': maps }: Apis) {
  const on = (api: Endpoint<unknown>, answer: (query: URLSearchParams) => object | undefined) =>
    maps.on(api, (call) => answerWithKey(call, answer), 'anyone');

  // An empty list is still an answer, so a text without matches gets status OK and no predictions.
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
    // The nearest place is taken however far away it is, so every readable location gets a time
    // zone.
    const place = point && nearestPlace(point);
    return place && { timeZoneId: place.timeZone };
  });

  on(below('/geocode', geocodingApi.find), (query) => {
    const point = pointOf(query.get('latlng'));
    // Coordinates win over an address. For "Bristol" the first match is the city, because it
    // stands before its streets in PLACES.
    const place = point ? nearestPlace(point) : findPlaces(query.get('address') ?? '')[0];
    return place && { results: [detailsOf(place)] };
  });

  on(below('/directions', directionsApi.find), (query) => {
    const stops = [
      query.get('origin'),
      ...(query.get('waypoints')?.split('|') ?? []),
      query.get('destination'),
    ].map(stopOf);
    // One stop that can't be found leaves no route at all. Bristol to Berlin works, as both time
    // zones begin with "Europe"; with Denver as a waypoint there would be two beginnings and no
    // route.
    return stops.every((stop) => stop !== undefined) && isOneContinent(stops)
      ? { routes: [routeThrough(stops)] }
      : undefined;
  });

  maps.on(
    tiles,
    (call) => {
      const [zoom = 0, column = 0, row = 0] = ['zoom', 'column', 'row'].map((name) =>
        Number(call.param(name)),
      );
      const picture = Buffer.from(drawTile(zoom, column, row));
      return Reply.file(picture, 'image/svg+xml', { 'Cache-Control': 'max-age=3600' });
    },
    'anyone',
  );
}

/**
 * Puts the service's prefix before the path in a copy, so the shared endpoint stays as the app
 * uses it.
 */
const below = <E extends Endpoint<unknown>>(prefix: string, api: E): E => ({
  ...api,
  path: prefix + api.path,
});

function answerWithKey(
  { query }: Call<unknown>,
  answer: (query: URLSearchParams) => object | undefined,
) {
  // Any key that isn't empty will do. Without one the answer function doesn't run.
  if (!query.get('key')) return Reply.json({ status: 'REQUEST_DENIED' });
  const found = answer(query);
  return Reply.json(found ? { ...found, status: 'OK' } : { status: 'ZERO_RESULTS' });
}

function detailsOf(place: Place) {
  const { street, city, country, countryCode, lat, lng } = place;
  // Without a short name the long one serves for both: a city is "Berlin" twice, a country
  // "Germany" and "DE".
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

/** Nobody drives across an ocean. */
const isOneContinent = (stops: Point[]) =>
  new Set(stops.map((stop) => nearestPlace(stop)?.timeZone.split('/')[0])).size === 1;

/** Roads are a quarter longer than the straight way. */
const DETOUR = 1.25;

function routeThrough(stops: Point[]) {
  // Three stops make two legs. The slice drops the first stop, so `index` points at the start of
  // the leg that leads to `end`.
  const legs = stops.slice(1).map((end, index) => {
    const start = stops[index] ?? end;
    // 100 km straight become 125000 metres, shown as "125.0 km", with a duration of 5682 seconds
    // or "94 mins".
    const metres = Math.round(distanceBetween(start, end) * DETOUR * 1000);
    return {
      distance: { value: metres, text: `${(metres / 1000).toFixed(1)} km` },
      // At 80 km/h.
      duration: { value: Math.round(metres / 22), text: `${Math.round(metres / 1333)} mins` },
      start_location: { lat: start.lat, lng: start.lng },
      end_location: { lat: end.lat, lng: end.lng },
    };
  });
  // The line holds just the stops, so it runs straight from one to the next.
  return {
    summary: '',
    legs,
    overview_polyline: { points: encode(stops) },
  };
}
