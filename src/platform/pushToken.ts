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
  /** Nothing in a build without the settings of Google's service. */
  getTokenAsync(): Promise<string | null>;
  addListener(name: 'onToken', listener: Listener<{ token: string }>): Subscription;
}

const PATIENCE_MS = 5000;

/** One of the addresses of this device, which whoever gave it out may replace. */
class PushToken {
  private known?: string;
  private asking?: Promise<string | undefined>;
  private readonly followers = new Set<Listener<string>>();
  private subscription?: Subscription;

  constructor(
    private readonly ask: () => Promise<unknown>,
    private readonly listen: (listener: Listener<string>) => Subscription,
  ) {}

  /** On iOS a second question makes the first fail, so everybody waits for the same. */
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

// The module itself: the library's function repeats its first failure until the app is started anew.
const phoneService = () => requireNativeModule<PushTokenModule>('ExpoPushTokenManager');
let ending: Promise<unknown> = Promise.resolve();
const platformToken = new PushToken(
  async () => {
    // Until then the old one would be given out again.
    await waitAtMost(PATIENCE_MS, ending);
    return phoneService().getDevicePushTokenAsync();
  },
  (tell) =>
    phoneService().addListener('onDevicePushToken', ({ devicePushToken }) => tell(devicePushToken)),
);

const cloudMessaging = requireOptionalNativeModule<CloudMessagingModule>('CloudMessaging');
const pushToken = cloudMessaging
  ? new PushToken(
      // It knows only devices that Apple's service knows.
      async () => (await platformToken.get()) && cloudMessaging.getTokenAsync(),
      (tell) => cloudMessaging.addListener('onToken', ({ token }) => tell(token)),
    )
  : platformToken;

/** By this one the phone's own push service finds the device: Apple's on iOS. */
export const { get: getPlatformToken, follow: followPlatformToken } = platformToken;

/** By this one the Corvane platform does, which sends by Google's service. On Android it's the same. */
export const { get: getPushToken, follow: followPushToken } = pushToken;

/** Whatever is still sent to the present tokens reaches this device no more. */
export function endPlatformToken(): Promise<void> {
  const end = phoneService().unregisterForNotificationsAsync();
  ending = end.catch(() => undefined);
  return end;
}
