import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { reportError } from './crashReporting';
import type { LeafletMap } from './leafletMap';
import type { MapViewProps } from './mapTypes';

/** The browser's map view. Leaflet is loaded lazily when the first map mounts. */
export function MapView({
  region,
  fitted,
  markers,
  route,
  showsUserLocation,
  onPress,
  label,
  style,
}: MapViewProps) {
  const frame = useRef<View>(null);
  const [map, setMap] = useState<LeafletMap>();
  const press = useEffectEvent<NonNullable<MapViewProps['onPress']>>((place) => onPress?.(place));

  useEffect(() => {
    const node = frame.current as unknown as HTMLElement | null;
    if (!node) return;
    let isGone = false;
    let open: LeafletMap | undefined;
    const show = async () => {
      const { LeafletMap } = await import('./leafletMap');
      if (isGone) return;
      open = new LeafletMap(node, press);
      setMap(open);
    };
    show().catch(reportError);
    return () => {
      isGone = true;
      open?.remove();
    };
  }, []);

  useEffect(() => {
    if (region) map?.showRegion(region);
  }, [map, region]);
  useEffect(() => {
    if (fitted?.length) map?.fit(fitted);
  }, [map, fitted]);
  useEffect(() => map?.setMarkers(markers), [map, markers]);
  useEffect(() => map?.setRoute(route ?? []), [map, route]);
  useEffect(() => {
    if (showsUserLocation) map?.showUserLocation();
  }, [map, showsUserLocation]);

  return <View ref={frame} role="region" aria-label={label} style={[style, { zIndex: 0 }]} />;
}
