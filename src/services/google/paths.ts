import { changesNothing, endpoint } from '#/services/endpoint';
import type {
  GeocodedPlace,
  GoogleRoute,
  PlaceDetails,
  PlacePrediction,
} from '#/services/google/types';

/** Google's places service, below "/maps/api/place". */
export const placesApi = {
  /** Query: `key`, `input`. */
  autocomplete: changesNothing(
    endpoint<{ predictions: PlacePrediction[] }>('POST', '/autocomplete/json'),
  ),
  /** Query: `key`, `place_id`. */
  details: changesNothing(endpoint<{ result?: PlaceDetails }>('POST', '/details/json')),
};

/** Google's time-zone service, below "/maps/api/timezone". */
export const timeZoneApi = {
  /** Query: `key`, `location`, `timestamp`. */
  get: endpoint<{ timeZoneId?: string }>('GET', '/json'),
};

/** Google's geocoding service, below "/maps/api/geocode". */
export const geocodingApi = {
  /** Query: `key`, and `address` or `latlng`. */
  find: endpoint<{ results?: GeocodedPlace[] }>('GET', '/json'),
};

/** Google's directions service, below "/maps/api/directions". */
export const directionsApi = {
  /** Query: `key`, `origin`, `destination`, `waypoints` (joined by "|"). */
  find: endpoint<{ routes?: GoogleRoute[] }>('GET', '/json'),
};
