import type { PermissionResponse } from 'expo';
import { Camera } from 'expo-camera';
import {
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
  type LocationPermissionResponse,
} from 'expo-location';
import { Linking } from 'react-native';

import { showAlert } from './alert';
import { os } from './os';
import { PermissionType, type PermissionRationale, type PermissionStatus } from './permissionTypes';

interface Permission {
  read: () => Promise<PermissionResponse>;
  request: () => Promise<PermissionResponse>;
}

const permissions: Partial<Record<string, Permission>> = {
  [PermissionType.Camera]: {
    read: Camera.getCameraPermissionsAsync,
    request: Camera.requestCameraPermissionsAsync,
  },
  [PermissionType.Location]: {
    read: getForegroundPermissionsAsync,
    request: requestForegroundPermissionsAsync,
  },
};

/** Reads the current status without prompting the user. */
export async function getPermissionStatus(type: PermissionType): Promise<PermissionStatus> {
  const permission = permissions[type];
  return permission ? statusOf(await permission.read()) : 'unavailable';
}

/** Prompts for the permission. On Android, any rationale is shown first after an earlier denial. */
export async function requestPermission(
  type: PermissionType,
  rationale?: PermissionRationale,
): Promise<PermissionStatus> {
  const permission = permissions[type];
  if (!permission) return 'unavailable';
  const current = await permission.read();
  const mustExplain = rationale && os === 'android' && wasRefused(current);
  if (mustExplain && !(await isConvincedBy(rationale))) return statusOf(current);
  return statusOf(await permission.request());
}

export function openDeviceSettings(): Promise<void> {
  return Linking.openSettings();
}

function statusOf(response: PermissionResponse | LocationPermissionResponse): PermissionStatus {
  const { granted, status, canAskAgain } = response;
  // Android lets users grant only their approximate location.
  const isRough = 'android' in response && response.android?.accuracy === 'coarse';
  if (granted) return isRough ? 'limited' : 'granted';
  return status === 'denied' && !canAskAgain ? 'blocked' : 'denied';
}

const wasRefused = ({ status, canAskAgain }: PermissionResponse) =>
  status === 'denied' && canAskAgain;

async function isConvincedBy(rationale: PermissionRationale) {
  const agree = { text: rationale.buttonPositive };
  const refuse = { text: rationale.buttonNegative, style: 'cancel' } as const;
  return (await showAlert(rationale.title, rationale.message, [refuse, agree])) === agree;
}
