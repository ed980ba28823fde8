import type { MessagingUser } from './messagingUser';

// A browser has no such client.
export function signInToMessaging(_user: MessagingUser) {}
export function signOutOfMessaging() {}
export function setMessagingPushToken(_token: string) {}
export function handleMessagingPush() {}
