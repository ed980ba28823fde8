export enum PermissionType {
  Camera = 'Camera',
  Location = 'Location',
}

/** A "denied" permission can be requested again. A "blocked" one needs the phone's settings. */
export type PermissionStatus = 'unavailable' | 'denied' | 'blocked' | 'granted' | 'limited';

/** Explains why the app needs a permission. It is shown on Android after an earlier denial. */
export interface PermissionRationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}
