/**
 * Holds the fixed list of places and answers questions about it: which ones match a text, which
 * one is nearest to a point, and how far two points are apart. Texts are matched against the words
 * of addressOf, so street, city and country can be searched, but not ids or country codes. A place
 * has `lat` and `lng` and so passes as a Point wherever one is needed. The order of PLACES
 * matters: findPlaces keeps it and the geocoder takes the first match, so a city has to stand
 * before the streets in it.
 */
export interface Place {
  id: string;
  street?: string;
  city: string;
  country: string;
  countryCode: string;
  timeZone: string;
  lat: number;
  lng: number;
}

/**
 * Spread into the places, so that those of one region agree. The United States appear twice
 * because their time zones differ. The part of a time zone before the slash also decides whether a
 * route is possible, so it must remain a continent.
 */
const regions = {
  britain: { country: 'United Kingdom', countryCode: 'GB', timeZone: 'Europe/London' },
  germany: { country: 'Germany', countryCode: 'DE', timeZone: 'Europe/Berlin' },
  france: { country: 'France', countryCode: 'FR', timeZone: 'Europe/Paris' },
  portugal: { country: 'Portugal', countryCode: 'PT', timeZone: 'Europe/Lisbon' },
  bulgaria: { country: 'Bulgaria', countryCode: 'BG', timeZone: 'Europe/Sofia' },
  colorado: { country: 'United States', countryCode: 'US', timeZone: 'America/Denver' },
  newYork: { country: 'United States', countryCode: 'US', timeZone: 'America/New_York' },
  austria: { country: 'Austria', countryCode: 'AT', timeZone: 'Europe/Vienna' },
  norway: { country: 'Norway', countryCode: 'NO', timeZone: 'Europe/Oslo' },
  switzerland: { country: 'Switzerland', countryCode: 'CH', timeZone: 'Europe/Zurich' },
  japan: { country: 'Japan', countryCode: 'JP', timeZone: 'Asia/Tokyo' },
};

/** The part of the world that the sandbox's maps know. */
export const PLACES: Place[] = [
  { id: 'bristol', city: 'Bristol', lat: 51.4545, lng: -2.5879, ...regions.britain },
  {
    id: 'bristol-office',
    street: '14 Welsh Back',
    city: 'Bristol',
    lat: 51.4517,
    lng: -2.5917,
    ...regions.britain,
  },
  {
    id: 'temple-meads',
    street: 'Temple Meads Station',
    city: 'Bristol',
    lat: 51.4491,
    lng: -2.5813,
    ...regions.britain,
  },
  {
    id: 'clifton',
    street: 'Clifton Village',
    city: 'Bristol',
    lat: 51.4553,
    lng: -2.6206,
    ...regions.britain,
  },
  {
    id: 'filton',
    street: 'Filton Trade Park',
    city: 'Bristol',
    lat: 51.5125,
    lng: -2.5719,
    ...regions.britain,
  },
  {
    id: 'avonmouth',
    street: 'Avonmouth Docks',
    city: 'Bristol',
    lat: 51.5026,
    lng: -2.698,
    ...regions.britain,
  },
  {
    id: 'keynsham',
    street: 'Keynsham High Street',
    city: 'Bristol',
    lat: 51.4145,
    lng: -2.4968,
    ...regions.britain,
  },
  {
    id: 'bristol-airport',
    street: 'Bristol Airport',
    city: 'Bristol',
    lat: 51.3827,
    lng: -2.7191,
    ...regions.britain,
  },
  { id: 'bath', city: 'Bath', lat: 51.3811, lng: -2.359, ...regions.britain },
  { id: 'cardiff', city: 'Cardiff', lat: 51.4816, lng: -3.1791, ...regions.britain },
  { id: 'newport', city: 'Newport', lat: 51.5842, lng: -2.9977, ...regions.britain },
  { id: 'swindon', city: 'Swindon', lat: 51.5558, lng: -1.7797, ...regions.britain },
  { id: 'exeter', city: 'Exeter', lat: 50.7184, lng: -3.5339, ...regions.britain },
  { id: 'birmingham', city: 'Birmingham', lat: 52.4862, lng: -1.8904, ...regions.britain },
  { id: 'london', city: 'London', lat: 51.5072, lng: -0.1276, ...regions.britain },
  {
    id: 'london-fair',
    street: 'Hammersmith Road',
    city: 'London',
    lat: 51.4963,
    lng: -0.2099,
    ...regions.britain,
  },
  { id: 'hamburg', city: 'Hamburg', lat: 53.5511, lng: 9.9937, ...regions.germany },
  {
    id: 'hamburg-office',
    street: 'Große Elbstraße 27',
    city: 'Hamburg',
    lat: 53.5448,
    lng: 9.9487,
    ...regions.germany,
  },
  { id: 'berlin', city: 'Berlin', lat: 52.52, lng: 13.405, ...regions.germany },
  { id: 'munich', city: 'Munich', lat: 48.1351, lng: 11.582, ...regions.germany },
  { id: 'vienna', city: 'Vienna', lat: 48.2082, lng: 16.3738, ...regions.austria },
  { id: 'zurich', city: 'Zurich', lat: 47.3769, lng: 8.5417, ...regions.switzerland },
  { id: 'oslo', city: 'Oslo', lat: 59.9139, lng: 10.7522, ...regions.norway },
  { id: 'paris', city: 'Paris', lat: 48.8566, lng: 2.3522, ...regions.france },
  { id: 'porto', city: 'Porto', lat: 41.1579, lng: -8.6291, ...regions.portugal },
  { id: 'sofia', city: 'Sofia', lat: 42.6977, lng: 23.3219, ...regions.bulgaria },
  { id: 'denver', city: 'Denver', lat: 39.7392, lng: -104.9903, ...regions.colorado },
  { id: 'new-york', city: 'New York', lat: 40.7128, lng: -74.006, ...regions.newYork },
  { id: 'tokyo', city: 'Tokyo', lat: 35.6762, lng: 139.6503, ...regions.japan },
];

/**
 * A missing street leaves no stray comma: "Bath, United Kingdom".
 */
export const addressOf = ({ street, city, country }: Place) =>
  [street, city, country].filter(Boolean).join(', ');

/** Every word of the text must begin a word of the address. */
export function findPlaces(text: string): Place[] {
  const words = wordsOf(text);
  // `every` is true for an empty list, so without this line a blank text would match all places.
  if (words.length === 0) return [];
  return PLACES.filter((place) => {
    const known = wordsOf(addressOf(place));
    // The order of the words is free and beginnings are enough: "king brist" finds the places in
    // Bristol, "ristol" finds none.
    return words.every((word) => known.some((it) => it.startsWith(word)));
  });
}

/**
 * Splitting a blank text yields empty strings, and every word starts with an empty one, so they
 * are dropped. Letters are only put in lower case: "große" finds the street in Hamburg, "grosse"
 * doesn't.
 */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean);

export interface Point {
  lat: number;
  lng: number;
}

/** Kilometres as the crow flies. */
export function distanceBetween(a: Point, b: Point) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  // The haversine of the difference. Squaring removes the sign, so the direction between the
  // points doesn't matter.
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  // Meridians draw together towards the poles, so the cosines shrink the share of the longitude:
  // at 60 degrees north, a degree of it is half as long as at the equator.
  const chord =
    half(a.lat, b.lat) + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * half(a.lng, b.lng);
  // 6371 is the Earth's mean radius in kilometres. Equal points give 0; one degree of latitude
  // gives about 111.2.
  return 2 * 6371 * Math.asin(Math.sqrt(chord));
}

export function nearestPlace(point: Point): Place | undefined {
  // Sorts a copy, because `sort` works in place and would upset the order that findPlaces depends
  // on. There is no limit to the distance.
  return [...PLACES].sort((a, b) => distanceBetween(a, point) - distanceBetween(b, point))[0];
}

/** "51.45,-2.58"; nothing for any other text. */
export function pointOf(text: string | null): Point | undefined {
  // The whole text must fit, with spaces allowed only after the comma, so an address falls through
  // to undefined and callers can try it as a name.
  const [, lat, lng] = /^(-?\d+(?:\.\d+)?),\s*(-?\d+(?:\.\d+)?)$/.exec(text ?? '') ?? [];
  // The texts are tested, not the numbers: "0" is truthy, so "0,0" still gives a point.
  return lat && lng ? { lat: Number(lat), lng: Number(lng) } : undefined;
}
