import { followAppState } from './appState';
import { followReachability } from './reachability';

/** When what couldn't be loaded may be there again: the user returns to the app, or the network is back. */
export function followReturns(listener: () => void): () => void {
  const stops = [
    followAppState((state) => state === 'active' && listener()),
    followReachability((isOnline) => isOnline && listener()),
  ];
  return () => stops.forEach((stop) => stop());
}
