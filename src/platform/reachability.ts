import NetInfo from '@react-native-community/netinfo';

export type Reachability = boolean | undefined;

/** Tells at once what is known, then each change; answers how to stop. */
export function followReachability(listener: (isOnline: Reachability) => void): () => void {
  return NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    if (isConnected === null) return;
    // Reachability of the internet is probed after the connection: until then the connection counts.
    listener(isConnected && isInternetReachable !== false);
  });
}
