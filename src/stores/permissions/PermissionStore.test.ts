import { observable, runInAction } from 'mobx';

import { getPermissionStatus, openDeviceSettings, requestPermission } from '#/platform/permissions';
import { PermissionType } from '#/platform/permissionTypes';

import { PermissionStore } from './PermissionStore';

jest.mock('#/platform/permissions');
const read = jest.mocked(getPermissionStatus);
const request = jest.mocked(requestPermission);

const rationale = { title: '', message: '', buttonPositive: 'Yes', buttonNegative: 'No' };
const settled = () => new Promise(setImmediate);

beforeEach(() => jest.resetAllMocks());

test('what was blocked stays so until it is granted, and leads to the settings', async () => {
  const store = new PermissionStore({ appState: 'active' });
  request.mockResolvedValueOnce('blocked');
  await store.requestDevicePermissions(PermissionType.Camera, rationale);
  read.mockResolvedValue('denied');
  store.syncDevicePermissions(PermissionType.Camera);
  await settled();
  expect(store.cameraPermissionStatus).toBe('blocked');

  await store.requestDevicePermissions(PermissionType.Camera, rationale);
  expect(openDeviceSettings).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenCalledTimes(1);

  request.mockResolvedValueOnce('limited');
  await store.requestDevicePermissions(PermissionType.Camera, rationale, true);
  expect(store.hasCameraPermission).toBe(true);
});

test('reads anew when the app returns, until it is disposed; half an answer changes nothing', async () => {
  const system = observable({ appState: 'background' });
  const returnToApp = async () => {
    runInAction(() => (system.appState = 'background'));
    runInAction(() => (system.appState = 'active'));
    await settled();
  };
  const store = new PermissionStore(system);
  store.start();
  read.mockImplementation(async (type) => {
    if (type === PermissionType.Location) throw new Error('No answer');
    return 'granted';
  });
  await returnToApp();
  expect(store.cameraPermissionStatus).toBe('unavailable');

  read.mockResolvedValue('granted');
  store.dispose();
  await returnToApp();
  expect(store.hasCameraPermission).toBe(false);

  store.syncDevicePermissions(PermissionType.Location);
  await returnToApp();
  expect([store.hasCameraPermission, store.hasLocationPermission]).toEqual([true, true]);
  store.dispose();
});
