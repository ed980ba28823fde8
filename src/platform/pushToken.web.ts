import { deviceReport } from './simulatedDevice';

/** In a browser, the token comes from the sandbox, which is the only source of notifications. */
export function getPlatformToken(): Promise<string | undefined> {
  return deviceReport('pushToken');
}

export function followPlatformToken(_listener: (token: string) => void): () => void {
  return () => {};
}

export { followPlatformToken as followPushToken, getPlatformToken as getPushToken };
