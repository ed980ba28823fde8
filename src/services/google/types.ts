/** Where Google's web services are and with what they're reached. */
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
