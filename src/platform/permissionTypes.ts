export enum PermissionType {
  Camera = 'Camera',
  Location = 'Location',
}

/** "denied" can be asked for again; only the user can lift "blocked", in the phone's settings. */
export type PermissionStatus = 'unavailable' | 'denied' | 'blocked' | 'granted' | 'limited';

/** Why the app asks. Android shows it to those who have refused before. */
export interface PermissionRationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
}
