import { requireNativeModule, requireOptionalNativeModule } from 'expo';

import { waitAtMost } from '#/common/promises';

type Listener<Event> = (event: Event) => void;

interface Subscription {
  remove(): void;
}

interface PushTokenModule {
  getDevicePushTokenAsync(): Promise<unknown>;
  unregisterForNotificationsAsync(): Promise<void>;
  addListener(
    name: 'onDevicePushToken',
    listener: Listener<{ devicePushToken: string }>,
  ): Subscription;
}

/** See `modules/cloud-messaging`. */
interface CloudMessagingModule {
  /** Resolves to null in a build that has no configuration for Google's push service. */
  getTokenAsync(): Promise<string | null>;
  addListener(name: 'onToken', listener: Listener<{ token: string }>): Subscription;
}

const PATIENCE_MS = 5000;

/** One of this device's push tokens. The service that issued it may rotate it at any time. */
class PushToken {
  private known?: string;
  private asking?: Promise<string | undefined>;
  private readonly followers = new Set<Listener<string>>();
  private subscription?: Subscription;

  constructor(
    private readonly ask: () => Promise<unknown>,
    private readonly listen: (listener: Listener<string>) => Subscription,
  ) {}

  /** On iOS a second request makes the first one fail, so concurrent callers share one promise. */
  get = (): Promise<string | undefined> => {
    this.asking ??= this.fetch().finally(() => (this.asking = undefined));
    return this.asking;
  };

  /** Calls the listener whenever the token is replaced. All followers share one native listener. */
  follow = (listener: Listener<string>): (() => void) => {
    if (!this.followers.size) this.subscription = this.listen(this.onToken);
    this.followers.add(listener);
    return () => {
      if (this.followers.delete(listener) && !this.followers.size) this.subscription?.remove();
    };
  };

  /** The native module also emits the token for every `get`, which is no replacement. */
  private readonly onToken = (token: string) => {
    if (this.asking || token === this.known) return;
    this.known = token;
    this.followers.forEach((listener) => listener(token));
  };

  private async fetch() {
    const token = await this.ask();
    this.known = typeof token === 'string' ? token : undefined;
    return this.known;
  }
}

// We call the native module directly, because the library's wrapper caches its first failure until
// the app restarts.
const phoneService = () => requireNativeModule<PushTokenModule>('ExpoPushTokenManager');
let ending: Promise<unknown> = Promise.resolve();
const platformToken = new PushToken(
  async () => {
    // Wait for a pending unregistration, or the old token would be returned again.
    await waitAtMost(PATIENCE_MS, ending);
    return phoneService().getDevicePushTokenAsync();
  },
  (tell) =>
    phoneService().addListener('onDevicePushToken', ({ devicePushToken }) => tell(devicePushToken)),
);

const cloudMessaging = requireOptionalNativeModule<CloudMessagingModule>('CloudMessaging');
const pushToken = cloudMessaging
  ? new PushToken(
      // Google's service issues a token only after the device has registered with Apple's.
      async () => (await platformToken.get()) && cloudMessaging.getTokenAsync(),
      (tell) => cloudMessaging.addListener('onToken', ({ token }) => tell(token)),
    )
  : platformToken;

/** The token of the operating system's own push service, which is Apple's on iOS. */
export const { get: getPlatformToken, follow: followPlatformToken } = platformToken;

/**
 * The token for Google's push service, which our server sends through. On Android it is the same as
 * the platform token.
 */
export const { get: getPushToken, follow: followPushToken } = pushToken;

/** Unregisters the device, so that notifications sent to its current tokens no longer arrive. */
export function endPlatformToken(): Promise<void> {
  const end = phoneService().unregisterForNotificationsAsync();
  ending = end.catch(() => undefined);
  return end;
}
