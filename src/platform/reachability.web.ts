import type { Reachability } from './reachability';
import { followDevice } from './simulatedDevice';

export function followReachability(listener: (isOnline: Reachability) => void): () => void {
  const report = () => listener(navigator.onLine);
  report();
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  const stopFollowing = followDevice('online', listener);
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
    stopFollowing();
  };
}
