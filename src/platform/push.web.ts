import type { PushChannel, PushListener, PushMessage, PushPermission } from './push';
import { followDevice } from './simulatedDevice';

export { followPlatformToken, followPushToken, getPlatformToken, getPushToken } from './pushToken';

type Moment = 'opened' | 'foreground' | 'background';

const listeners: Record<Moment, Set<PushListener>> = {
  opened: new Set(),
  foreground: new Set(),
  background: new Set(),
};
let launchMessage: PushMessage | undefined;

// Subscribe on import, because the sandbox sends the launch notification only once.
followDevice('push', ({ data, as }) => {
  if (as === 'foreground' || as === 'background') tell(as, { data });
  else if (listeners.opened.size) tell('opened', { data });
  else launchMessage = { data };
});

/** A browser receives push notifications only from the sandbox. */
export async function readPushPermission(): Promise<PushPermission> {
  return process.env.EXPO_PUBLIC_DEVICE_EVENTS ? 'granted' : 'blocked';
}

export const askPushPermission = readPushPermission;

export async function endPushMessages(): Promise<void> {}

export function followOpenedMessages(listener: PushListener): () => void {
  return follow('opened', listener);
}

export function followForegroundMessages(listener: PushListener): () => void {
  return follow('foreground', listener);
}

export async function takeLaunchMessage(): Promise<PushMessage | undefined> {
  const message = launchMessage;
  launchMessage = undefined;
  return message;
}

export async function handleBackgroundMessages(handler: (message: PushMessage) => Promise<void>) {
  follow('background', (message) => void handler(message));
}

export async function createPushChannel(_channel: PushChannel): Promise<boolean> {
  return false;
}

export async function showLocalNotification(
  _title: string,
  _channelId: string,
  _id?: string,
): Promise<void> {}

export async function setApplicationIconBadgeNumber(_count: number): Promise<void> {}

function follow(moment: Moment, listener: PushListener): () => void {
  listeners[moment].add(listener);
  return () => listeners[moment].delete(listener);
}

function tell(moment: Moment, message: PushMessage) {
  for (const listener of listeners[moment]) listener(message);
}
