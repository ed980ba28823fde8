import { useEffect, useState } from 'react';

/** How long something must be visible before a press can be meant for it. */
export const TIME_TO_LOOK_MS = 500;

/**
 * Whether a button was busy until just now, and takes no presses yet. It may do something else than
 * before, as when "Edit" becomes "Submit", and a fast answer comes between the taps of a double tap.
 */
export function useRestAfterWork(isBusy: boolean): boolean {
  const [isRested, setRested] = useState(true);
  if (isBusy && isRested) setRested(false);
  useEffect(() => {
    if (isBusy || isRested) return undefined;
    const timer = setTimeout(() => setRested(true), TIME_TO_LOOK_MS);
    return () => clearTimeout(timer);
  }, [isBusy, isRested]);
  return !isBusy && !isRested;
}
