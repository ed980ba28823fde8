import type { MessagingUser } from './messagingUser';

// Customer messaging is not available in the browser, so these are no-ops.
export function signInToMessaging(_user: MessagingUser) {}
export function signOutOfMessaging() {}
export function setMessagingPushToken(_token: string) {}
export function handleMessagingPush() {}
