import type { StyleProp, ViewStyle } from 'react-native';

export interface PageRequest {
  uri: string;
  /** The POST body, already serialised. */
  body: string;
}

export interface SecurePageProps {
  /** To reload the same source, remount the view with a new `key`. */
  source: PageRequest;
  /** The accessibility label. */
  title: string;
  hasFixedTextSize?: boolean;
  onLoadStart?: () => void;
  onLoadEnd: () => void;
  /** Called before `onLoadEnd`. The status is undefined if no HTTP status is known. */
  onFailure: (status?: number) => void;
  style?: StyleProp<ViewStyle>;
}
