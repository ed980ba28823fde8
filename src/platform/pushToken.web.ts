import { deviceReport } from './simulatedDevice';

/** A browser gets messages only from the sandbox, which gives it a name for them. */
export function getPlatformToken(): Promise<string | undefined> {
  return deviceReport('pushToken');
}

export function followPlatformToken(_listener: (token: string) => void): () => void {
  return () => {};
}

export { followPlatformToken as followPushToken, getPlatformToken as getPushToken };
