import type { StyleProp, ViewStyle } from 'react-native';

export interface PageRequest {
  uri: string;
  /** Posted as it stands. */
  body: string;
}

export interface SecurePageProps {
  /** Whoever wants it loaded again gives the view another key. */
  source: PageRequest;
  /** What the page is, for those who don't see it. */
  title: string;
  hasFixedTextSize?: boolean;
  onLoadStart?: () => void;
  onLoadEnd: () => void;
  /** Comes before the end of the load. Without a status the server didn't answer. */
  onFailure: (status?: number) => void;
  style?: StyleProp<ViewStyle>;
}
