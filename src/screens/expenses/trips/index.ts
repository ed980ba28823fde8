export { getPerDiemStops } from './getPerDiemStops';
export { TripStopsWidget, tripStopsStyles } from './TripStopsWidget';
