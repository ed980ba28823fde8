import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** A map area, given by its centre and its extent in degrees. */
export interface MapRegion extends Coordinates {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapMarker extends Coordinates {
  label: string;
  /** The marker image. Its bottom centre is anchored to the coordinate. */
  picture: ImageSourcePropType;
}

export interface MapViewProps {
  /** The map moves to this region whenever the prop changes. */
  region?: MapRegion;
  /** The map zooms to fit these places whenever the prop changes. */
  fitted?: readonly Coordinates[];
  markers: readonly MapMarker[];
  route?: readonly Coordinates[];
  showsUserLocation?: boolean;
  onPress?: (place: Coordinates) => void;
  /** The accessibility label. */
  label: string;
  style?: StyleProp<ViewStyle>;
}
