import Constants from 'expo-constants';

import { reportError } from './crashReporting';
import type { MessagingUser } from './messagingUser';

/** What app.config.ts says about this build: without its settings the client isn't even linked. */
const isLinked = Boolean(Constants.expoConfig?.extra?.hasCustomerMessaging);

/** The library looks for its native half as soon as it is loaded. */
const loadClient = async () => (await import('@intercom/intercom-react-native')).default;
type Client = Awaited<ReturnType<typeof loadClient>>;

let lastCall = Promise.resolve();

/** One call after the other: a token belongs to whoever is signed in, and only one person can be. */
function call(task: (client: Client) => Promise<unknown>) {
  if (!isLinked) return;
  lastCall = lastCall.then(async () => void (await task(await loadClient()))).catch(reportError);
}

/** The client remembers its user, also when the app has ended before their sign-out. */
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

/** Where the answers to the user's questions are announced. */
export function setMessagingPushToken(token: string) {
  call((client) => client.sendTokenToIntercom(token));
}

/** Lets the client open a conversation whose push message brought the user here. */
export function handleMessagingPush() {
  call((client) => client.handlePushMessage());
}
