import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';

export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** A part of the world, by its centre and its extent in degrees. */
export interface MapRegion extends Coordinates {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapMarker extends Coordinates {
  label: string;
  /** Its foot points at the place. */
  picture: ImageSourcePropType;
}

export interface MapViewProps {
  /** The map moves there each time another one is given. */
  region?: MapRegion;
  /** All of these come into sight each time another list is given. */
  fitted?: readonly Coordinates[];
  markers: readonly MapMarker[];
  route?: readonly Coordinates[];
  showsUserLocation?: boolean;
  onPress?: (place: Coordinates) => void;
  /** What the map is for, for those who don't see it. */
  label: string;
  style?: StyleProp<ViewStyle>;
}
