import NetInfo from '@react-native-community/netinfo';

import { CONFIG } from '#/config';

export type Reachability = boolean | undefined;

// Company networks block the URLs that phones probe by default, so we probe our own API instead.
// Any response counts as reachable, whatever its status.
NetInfo.configure({
  useNativeReachability: false,
  reachabilityUrl: CONFIG.API_URL,
  reachabilityTest: async () => true,
});

/** Calls the listener with the known state and on every change. Returns an unsubscribe function. */
export function followReachability(listener: (isOnline: Reachability) => void): () => void {
  return NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    if (isConnected === null) return;
    // The API is probed only after connecting, so count as online until the probe has failed.
    listener(isConnected && isInternetReachable !== false);
  });
}
