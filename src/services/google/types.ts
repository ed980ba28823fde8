/** The base URLs and API keys of Google's web services. */
export interface GoogleConfig {
  placesApiUrl: string;
  placesApiKey: string;
  timeZoneApiUrl: string;
  timeZoneApiKey: string;
}

export interface PlacePrediction {
  description: string;
  place_id: string;
}

export interface PlaceDetails {
  address_components: { types: string[]; long_name: string; short_name: string }[];
  geometry: { location: { lat: number; lng: number } };
}

export interface GeocodedPlace {
  formatted_address: string;
  geometry: { location: { lat: number; lng: number } };
}

export interface GoogleRoute {
  /** In metres, from each stop to the next. */
  legs: { distance: { value: number } }[];
  overview_polyline: { points: string };
}
