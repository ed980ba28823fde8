import NetInfo from '@react-native-community/netinfo';

import { CONFIG } from '#/config';

export type Reachability = boolean | undefined;

// Company networks block the addresses that phones probe by themselves. Whatever the platform says to
// ours, it says it.
NetInfo.configure({
  useNativeReachability: false,
  reachabilityUrl: CONFIG.API_URL,
  reachabilityTest: async () => true,
});

/** Tells at once what is known, then each change; answers how to stop. */
export function followReachability(listener: (isOnline: Reachability) => void): () => void {
  return NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    if (isConnected === null) return;
    // The platform is asked after the phone has connected: until then the connection counts.
    listener(isConnected && isInternetReachable !== false);
  });
}
