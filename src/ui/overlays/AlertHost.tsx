import { useState, useSyncExternalStore } from 'react';

import { openAlerts } from '#/platform/alert';

import { AlertDialog } from './AlertDialog';

/** Draws the alerts of `platform/alert` where the system has none of its own. */
export function AlertHost() {
  const open = useSyncExternalStore(openAlerts.subscribe, openAlerts.current, openAlerts.current);
  // The last alert stays drawn while it fades out.
  const [shown, setShown] = useState(open);
  if (open && open !== shown) setShown(open);
  if (!shown) return null;

  return <AlertDialog key={shown.id} isVisible={open === shown} {...shown} />;
}
