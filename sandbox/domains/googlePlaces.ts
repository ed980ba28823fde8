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

const regions = {
  britain: { country: 'United Kingdom', countryCode: 'GB', timeZone: 'Europe/London' },
  germany: { country: 'Germany', countryCode: 'DE', timeZone: 'Europe/Berlin' },
  france: { country: 'France', countryCode: 'FR', timeZone: 'Europe/Paris' },
  portugal: { country: 'Portugal', countryCode: 'PT', timeZone: 'Europe/Lisbon' },
  bulgaria: { country: 'Bulgaria', countryCode: 'BG', timeZone: 'Europe/Sofia' },
  colorado: { country: 'United States', countryCode: 'US', timeZone: 'America/Denver' },
  newYork: { country: 'United States', countryCode: 'US', timeZone: 'America/New_York' },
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
  { id: 'bath', city: 'Bath', lat: 51.3811, lng: -2.359, ...regions.britain },
  { id: 'cardiff', city: 'Cardiff', lat: 51.4816, lng: -3.1791, ...regions.britain },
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
  { id: 'paris', city: 'Paris', lat: 48.8566, lng: 2.3522, ...regions.france },
  { id: 'porto', city: 'Porto', lat: 41.1579, lng: -8.6291, ...regions.portugal },
  { id: 'sofia', city: 'Sofia', lat: 42.6977, lng: 23.3219, ...regions.bulgaria },
  { id: 'denver', city: 'Denver', lat: 39.7392, lng: -104.9903, ...regions.colorado },
  { id: 'new-york', city: 'New York', lat: 40.7128, lng: -74.006, ...regions.newYork },
  { id: 'tokyo', city: 'Tokyo', lat: 35.6762, lng: 139.6503, ...regions.japan },
];

export const addressOf = ({ street, city, country }: Place) =>
  [street, city, country].filter(Boolean).join(', ');

/** Every word of the text must begin a word of the address. */
export function findPlaces(text: string): Place[] {
  const words = wordsOf(text);
  if (words.length === 0) return [];
  return PLACES.filter((place) => {
    const known = wordsOf(addressOf(place));
    return words.every((word) => known.some((it) => it.startsWith(word)));
  });
}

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
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const chord =
    half(a.lat, b.lat) + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * half(a.lng, b.lng);
  return 2 * 6371 * Math.asin(Math.sqrt(chord));
}

export function nearestPlace(point: Point): Place | undefined {
  return PLACES.toSorted((a, b) => distanceBetween(a, point) - distanceBetween(b, point))[0];
}

/** "51.45,-2.58"; nothing for any other text. */
export function pointOf(text: string | null): Point | undefined {
  const [, lat, lng] = /^(-?\d+(?:\.\d+)?),\s*(-?\d+(?:\.\d+)?)$/.exec(text ?? '') ?? [];
  return lat && lng ? { lat: Number(lat), lng: Number(lng) } : undefined;
}
