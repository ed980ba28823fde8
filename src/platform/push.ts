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
  /** What the system knows its notification by, if it shows one; another of this name replaces it. */
  notificationId?: string;
}

export type PushListener = (message: PushMessage) => void;

/** "denied" can still be asked for, "blocked" only be changed in the phone's settings. */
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

/** Messages for one user are not for whoever has the phone next, even if the platform still sends them. */
export async function endPushMessages(): Promise<void> {
  await Promise.all([endPlatformToken(), dismissAllNotificationsAsync()]);
}

/** Messages by which the user brings the running app to the front. */
export function followOpenedMessages(listener: PushListener): () => void {
  const subscription = addNotificationResponseReceivedListener((response) => {
    if (isNew(response)) listener(messageOf(response.notification));
  });
  return () => subscription.remove();
}

/** Messages that arrive while the app is in front. The system doesn't show them. */
export function followForegroundMessages(listener: PushListener): () => void {
  const subscription = addNotificationReceivedListener((notification) =>
    listener(messageOf(notification)),
  );
  return () => subscription.remove();
}

/** The message that started the app, or was opened while nobody followed: handed out once. */
export async function takeLaunchMessage(): Promise<PushMessage | undefined> {
  const response = getLastNotificationResponse();
  return response && isNew(response) ? messageOf(response.notification) : undefined;
}

/** Android hands over messages even while the app isn't running; it then loads the entry alone. */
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

/** Tells whether there is such a channel now; only Android has them. */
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
 * Goes when it's tapped, and doesn't show while the app is in front. The library has shown any
 * background message with a text by itself, on no channel of ours: its id makes this one take over.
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
 * The library tells of a message in both ways, and of the last one for ever. A later one may have the
 * same name: it has taken the place of the first.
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
