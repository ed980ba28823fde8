import { FullWindowOverlay } from 'react-native-screens';

import type { TopLayerProps } from './topLayer';

/**
 * On iOS, modal screens cover the rest of the app. A `FullWindowOverlay` sits above the modals that
 * are open when it mounts, so it is mounted only while in use.
 */
export function TopLayer({ isInUse, children }: TopLayerProps) {
  if (!isInUse) return null;
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>
      {children}
    </FullWindowOverlay>
  );
}
