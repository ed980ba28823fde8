import * as leaflet from 'leaflet';
import type { ImageURISource } from 'react-native';

import { CONFIG } from '#/config';

import { addLeafletStyles } from './leafletStyles';
import { getCurrentPosition } from './location';
import type { Coordinates, MapMarker, MapRegion } from './mapTypes';
import { motionDuration } from './motion';
import { atScreenResolution } from './pictures';

const EDGE = 50;
/**
 * The maximum zoom when fitting places, so that a single place is still shown with its
 * surroundings.
 */
const NEAREST = 13;

/** Wraps a Leaflet map for the browser build. */
export class LeafletMap {
  private readonly map: leaflet.Map;
  private readonly markers = leaflet.layerGroup();
  private readonly route = leaflet.polyline([], { color: '#197DE3', weight: 3 });
  private readonly stopWatchingSize: () => void;
  /** A viewport change that was requested while the map was hidden, to apply once it is visible. */
  private pending?: () => void;
  private isRemoved = false;

  constructor(node: HTMLElement, onPress: (place: Coordinates) => void) {
    addLeafletStyles();
    this.map = leaflet.map(node, { attributionControl: false, zoomControl: false, minZoom: 1 });
    this.map.setView([50, 10], 3);
    leaflet.tileLayer(CONFIG.MAP_TILES_URL, { maxZoom: 18 }).addTo(this.map);
    this.route.addTo(this.map);
    this.markers.addTo(this.map);
    this.map.on('click', ({ latlng }) => {
      const { lat, lng } = latlng.wrap();
      onPress({ latitude: lat, longitude: lng });
    });
    const sizes = new ResizeObserver(() => this.look(this.pending));
    sizes.observe(node);
    this.stopWatchingSize = () => sizes.disconnect();
  }

  showRegion({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion) {
    const [height, width] = [latitudeDelta / 2, longitudeDelta / 2];
    const corners: leaflet.LatLngTuple[] = [
      [latitude - height, longitude - width],
      [latitude + height, longitude + width],
    ];
    this.look(() => this.map.fitBounds(corners, { animate: false }));
  }

  fit(places: readonly Coordinates[]) {
    const options: leaflet.FitBoundsOptions = {
      padding: [EDGE, EDGE],
      maxZoom: NEAREST,
      animate: motionDuration(1) > 0,
    };
    this.look(() => this.map.fitBounds(leaflet.latLngBounds(places.map(pointOf)), options));
  }

  setMarkers(markers: readonly MapMarker[]) {
    this.markers.clearLayers();
    for (const { label, picture, ...place } of markers) {
      const { uri = '' } = atScreenResolution(picture) as ImageURISource;
      const icon = leaflet.icon({ iconUrl: uri, iconSize: [50, 50], iconAnchor: [25, 50] });
      const options = { icon, alt: label, interactive: false, keyboard: false };
      leaflet.marker(pointOf(place), options).addTo(this.markers);
    }
  }

  setRoute(places: readonly Coordinates[]) {
    this.route.setLatLngs(places.map(pointOf));
  }

  /** Reads the position only once, because a browser user is unlikely to be moving. */
  async showUserLocation() {
    const place = await getCurrentPosition().catch(() => undefined);
    if (!place || this.isRemoved) return;
    const look = { radius: 7, color: '#fff', weight: 2, fillColor: '#197DE3', fillOpacity: 1 };
    leaflet.circleMarker(pointOf(place), { ...look, interactive: false }).addTo(this.map);
  }

  remove() {
    this.isRemoved = true;
    this.stopWatchingSize();
    this.map.remove();
  }

  private look(move?: () => void) {
    const isHidden = this.map.getContainer().clientHeight === 0;
    this.pending = isHidden ? move : undefined;
    if (isHidden) return;
    // Leaflet caches the container's size, so make it measure again before moving.
    this.map.invalidateSize({ animate: false });
    move?.();
  }
}

const pointOf = ({ latitude, longitude }: Coordinates): leaflet.LatLngTuple => [
  latitude,
  longitude,
];
