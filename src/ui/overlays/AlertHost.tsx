import { useState, useSyncExternalStore } from 'react';

import { openAlerts } from '#/platform/alert';

import { AlertDialog } from './AlertDialog';

/** Renders the alerts of `platform/alert` on platforms without native alerts. */
export function AlertHost() {
  const open = useSyncExternalStore(openAlerts.subscribe, openAlerts.current, openAlerts.current);
  // The last alert stays mounted while it fades out.
  const [shown, setShown] = useState(open);
  if (open && open !== shown) setShown(open);
  if (!shown) return null;

  return <AlertDialog key={shown.id} isVisible={open === shown} {...shown} />;
}
