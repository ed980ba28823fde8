import './nodeFetch';

import { when } from 'mobx';

import { tokensOf } from './accountServices';
import { FACTOR_CLIENT_IDS, IDENTITY_SETTINGS } from './identity/settings';
import { createSandbox, type Sandbox } from './Sandbox';
import type { Scenario } from './state/records';
import { AppConfig } from '#/app/AppConfig';
import type { RootStore } from '#/app/RootStore';
import { CONFIG } from '#/config';
import i18n from '#/i18n/i18n';
import { identity } from '#/platform/identity';
import { keychain } from '#/platform/keychain';
import { TokenStorage } from '#/stores/mfa/TokenStorage';

/** The app without its screens, on a platform of its own. */
export class TestApp {
  constructor(
    readonly sandbox: Sandbox,
    readonly stores: RootStore,
  ) {}

  /** Without a password, and without a second factor. Ends when the accounts are there. */
  async signIn(personId: string) {
    const { sandbox, stores } = this;
    stores.authConfigStore.applyAuthConfig({
      userPoolWebClientId: FACTOR_CLIENT_IDS.credentials,
      authenticationFlowType: 'CUSTOM_AUTH',
      storage: TokenStorage,
    });
    identity.adoptSession(personId, tokensOf(sandbox, personId));
    await when(() => stores.accountStore.accounts !== undefined);
  }

  switchAccount(accountId: string) {
    const { accountStore } = this.stores;
    const account = accountStore.accounts?.find(({ id }) => id === accountId);
    if (!account) throw new Error(`The user has no account "${accountId}"`);
    accountStore.switchAccount(account);
  }

  /** What the platform was asked for on this path of the main API. */
  calls(method: string, path: string) {
    return this.sandbox.requests.filter(
      (call) => call.method === method && call.path === `/platform${path}`,
    );
  }

  async end() {
    await identity.signOut();
    this.stores.dispose();
    await keychain.reset('corvane-push-factors');
    await this.sandbox.close();
  }
}

const running = new Set<TestApp>();
afterEach(async () => {
  for (const app of running) await app.end();
  running.clear();
});

/** For what no store tells, such as a call of the platform. Gives up when the test ends. */
export async function until(isTrue: () => boolean) {
  while (!isTrue() && running.size) await new Promise((resolve) => setImmediate(resolve));
}

/**
 * For tests of stores: starts all of them as the app does, and signs this person in. Everything ends
 * with the test. The test's file begins with `@jest-environment node`.
 */
export async function startApp(personId?: string, scenario?: Scenario): Promise<TestApp> {
  const sandbox = await createSandbox({ scenario });
  const { url } = sandbox;
  Object.assign(CONFIG, {
    API_URL: `${url}/platform`,
    CARDS_URL: `${url}/api`,
    VERIFICATION_API_URL: `${url}/v1`,
    GOOGLE: {
      ...CONFIG.GOOGLE,
      GOOGLE_DIRECTIONS_API_BASE_URL: `${url}/maps/api/directions`,
      GOOGLE_GEOCODING_API_BASE_URL: `${url}/maps/api/geocode`,
      GEOCODER_SERVICE_KEY: 'geocoder',
    },
    AUTHENTICATION: {
      ...CONFIG.AUTHENTICATION,
      ...IDENTITY_SETTINGS,
      ENDPOINT: `${url}/identity/`,
    },
  });
  let stores: RootStore | undefined;
  await AppConfig.configureRootStore((built) => (stores = built));
  if (!stores) throw new Error('The stores were not built');
  stores.startOthers();
  // It outlives each app, and knows the address of the first.
  identity.configure({ endpoint: CONFIG.AUTHENTICATION.ENDPOINT });
  for (const store of [stores.expenseStore, stores.cardStore, stores.securityStore]) {
    store.setTranslation(i18n.t);
  }
  const app = new TestApp(sandbox, stores);
  running.add(app);
  if (personId) await app.signIn(personId);
  return app;
}
