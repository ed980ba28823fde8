import { FullWindowOverlay } from 'react-native-screens';

import type { TopLayerProps } from './topLayer';

/**
 * An iPhone's modal screens cover the rest of the app. A layer of the window lies above those that are
 * open as it appears.
 */
export function TopLayer({ isInUse, children }: TopLayerProps) {
  if (!isInUse) return null;
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>
      {children}
    </FullWindowOverlay>
  );
}
