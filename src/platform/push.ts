import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  AndroidImportance,
  dismissAllNotificationsAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  registerTaskAsync,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setBadgeCountAsync,
  setNotificationChannelAsync,
  type Notification,
  type NotificationPermissionsStatus,
  type NotificationResponse,
  type NotificationTaskPayload,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';

import { os } from './os';
import { endPlatformToken } from './pushToken';

export { followPlatformToken, followPushToken, getPlatformToken, getPushToken } from './pushToken';

export interface PushMessage {
  data: Record<string, string>;
  /** The id of the system notification, if one is shown. A new one with the same id replaces it. */
  notificationId?: string;
}

export type PushListener = (message: PushMessage) => void;

/** A "denied" permission can be requested again. A "blocked" one needs the phone's settings. */
export type PushPermission = 'granted' | 'denied' | 'blocked';

export interface PushChannel {
  id: string;
  name: string;
}

const BACKGROUND_TASK = 'push-messages';

export async function readPushPermission(): Promise<PushPermission> {
  return permissionOf(await getPermissionsAsync());
}

export async function askPushPermission(): Promise<PushPermission> {
  const ios = { allowAlert: true, allowBadge: true, allowSound: true };
  return permissionOf(await requestPermissionsAsync({ ios }));
}

/**
 * Invalidates the push token and dismisses notifications, so that the phone's next user doesn't see
 * them even if the server keeps sending.
 */
export async function endPushMessages(): Promise<void> {
  await Promise.all([endPlatformToken(), dismissAllNotificationsAsync()]);
}

/** Listens for push notifications that the user taps while the app is running. */
export function followOpenedMessages(listener: PushListener): () => void {
  const subscription = addNotificationResponseReceivedListener((response) => {
    if (isNew(response)) listener(messageOf(response.notification));
  });
  return () => subscription.remove();
}

/** Listens for push notifications that arrive in the foreground, which the OS does not display. */
export function followForegroundMessages(listener: PushListener): () => void {
  const subscription = addNotificationReceivedListener((notification) =>
    listener(messageOf(notification)),
  );
  return () => subscription.remove();
}

/** Returns, only once, the notification that launched the app or was tapped with no listener. */
export async function takeLaunchMessage(): Promise<PushMessage | undefined> {
  const response = getLastNotificationResponse();
  return response && isNew(response) ? messageOf(response.notification) : undefined;
}

/**
 * Android delivers push notifications even when the app isn't running. It then runs only the entry
 * file, without rendering the app.
 */
export function handleBackgroundMessages(handler: (message: PushMessage) => Promise<void>) {
  defineTask<NotificationTaskPayload>(BACKGROUND_TASK, async ({ data: payload }) => {
    if ('actionIdentifier' in payload) return;
    const { dataString, ...data } = payload.data;
    const { messageId } = payload as { messageId?: string };
    await handler({
      data: dataString ? JSON.parse(dataString) : data,
      notificationId: (data.tag as string | undefined) ?? messageId,
    });
  });
  return registerTaskAsync(BACKGROUND_TASK);
}

/** Creates an Android notification channel and resolves to whether it exists. iOS has none. */
export async function createPushChannel({ id, name }: PushChannel): Promise<boolean> {
  if (os !== 'android') return false;
  const channel = await setNotificationChannelAsync(id, {
    name,
    importance: AndroidImportance.HIGH,
    sound: 'default',
    enableVibrate: true,
  });
  return channel !== null;
}

/**
 * Shows a notification that is dismissed on tap and never appears in the foreground. The library
 * has already displayed any background push that has text, outside our channel, so pass that push's
 * id to replace it.
 */
export async function showLocalNotification(
  title: string,
  channelId: string,
  id?: string,
): Promise<void> {
  await scheduleNotificationAsync({
    identifier: id,
    content: { title, body: '', autoDismiss: true },
    trigger: { channelId },
  });
}

export async function setApplicationIconBadgeNumber(count: number): Promise<void> {
  await setBadgeCountAsync(count);
}

function permissionOf({ granted, canAskAgain }: NotificationPermissionsStatus): PushPermission {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

let lastOpened: string | undefined;

/**
 * Deduplicates taps. The library reports a tap both to the listener and as the last response, which
 * it keeps forever. The date is compared too, because a replacement notification reuses the id.
 */
function isNew({ notification: { request, date } }: NotificationResponse): boolean {
  const opened = `${request.identifier} ${date}`;
  if (opened === lastOpened) return false;
  lastOpened = opened;
  return true;
}

function messageOf({ request: { content, trigger } }: Notification): PushMessage {
  const isFromApple = trigger !== null && 'payload' in trigger && trigger.payload;
  return { data: (isFromApple || content.data || {}) as PushMessage['data'] };
}
