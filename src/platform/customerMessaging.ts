import Constants from 'expo-constants';

import { reportError } from './crashReporting';
import type { MessagingUser } from './messagingUser';

/** app.config.ts sets this flag. Without messaging settings, the native module is not linked. */
const isLinked = Boolean(Constants.expoConfig?.extra?.hasCustomerMessaging);

/** The library is imported lazily because it requires its native module on import. */
const loadClient = async () => (await import('@intercom/intercom-react-native')).default;
type Client = Awaited<ReturnType<typeof loadClient>>;

let lastCall = Promise.resolve();

/**
 * Queues calls in order, because the client has one user at a time and a token is tied to that
 * user.
 */
function call(task: (client: Client) => Promise<unknown>) {
  if (!isLinked) return;
  lastCall = lastCall.then(async () => void (await task(await loadClient()))).catch(reportError);
}

/** The client persists its user across launches, so a different user must be logged out first. */
export function signInToMessaging({ id, email, name }: MessagingUser) {
  call(async (client) => {
    if (await client.isUserLoggedIn()) {
      const { userId } = await client.fetchLoggedInUserAttributes();
      if (userId === id) return;
      await client.logout();
    }
    await client.loginUserWithUserAttributes({ userId: id, email, name });
  });
}

export function signOutOfMessaging() {
  call((client) => client.logout());
}

/** Registers the push token that is notified when support replies. */
export function setMessagingPushToken(token: string) {
  call((client) => client.sendTokenToIntercom(token));
}

/** Opens the support conversation if the user tapped one of its push notifications. */
export function handleMessagingPush() {
  call((client) => client.handlePushMessage());
}
