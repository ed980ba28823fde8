import { followAppState } from './appState';
import { followReachability } from './reachability';

/** Calls the listener at good times to retry: when the app is foregrounded or reported online. */
export function followReturns(listener: () => void): () => void {
  const stops = [
    followAppState((state) => state === 'active' && listener()),
    followReachability((isOnline) => isOnline && listener()),
  ];
  return () => stops.forEach((stop) => stop());
}
