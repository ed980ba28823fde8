import { reportError } from '#/platform/crashReporting';
import { identity, NO_CURRENT_USER, type IdentityClient } from '#/platform/identity';
import { keyValueStorage } from '#/platform/keyValueStorage';
import type { AuthFactor, MfaInfo } from '#/services/mfa/types';
import { MemoryTokenStorage } from '#/stores/mfa/MemoryTokenStorage';
import { TokenStorage } from '#/stores/mfa/TokenStorage';

const LAST_USED_KEY = '_cv:lastUsedAuthConfig';

export interface IdentityPoolSettings {
  region: string;
  userPoolId: string;
  flowType: string;
  /** The app client of the legacy sign-in. */
  clientId: string;
  restrictedClientId: string;
  legacyAuthMode: boolean;
  ssoDomain?: string;
}

interface StoredConfig {
  userPoolWebClientId: string;
  authenticationFlowType: string;
  storage?: boolean;
}

/**
 * Selects the identity pool's app client. It persists the client of the last completed sign-in,
 * which is needed to restore the session at the next launch.
 */
export class AuthConfigStore {
  readonly restrictedClientId: string;
  readonly legacyClientId: string;
  readonly legacyAuthMode: boolean;
  mfaInfo?: MfaInfo;
  currentAuthConfig?: IdentityClient;

  constructor(private readonly settings: IdentityPoolSettings) {
    this.restrictedClientId = settings.restrictedClientId;
    this.legacyClientId = settings.clientId;
    this.legacyAuthMode = settings.legacyAuthMode;
  }

  configureAuthForFactor(factor: AuthFactor | 'restricted') {
    if (this.legacyAuthMode) {
      this.configureAuthForLegacy();
    } else if (factor === 'restricted') {
      this.applyAuthConfig({
        userPoolWebClientId: this.restrictedClientId,
        authenticationFlowType: 'USER_SRP_AUTH',
        storage: MemoryTokenStorage,
      });
    } else {
      this.applyAuthConfig({
        userPoolWebClientId: this.getClientIdForFactor(factor),
        authenticationFlowType: 'CUSTOM_AUTH',
        storage: TokenStorage,
      });
    }
  }

  configureAuthForLegacy() {
    this.applyAuthConfig({
      userPoolWebClientId: this.legacyClientId,
      authenticationFlowType: 'USER_SRP_AUTH',
      storage: TokenStorage,
    });
  }

  applyAuthConfig(config: IdentityClient) {
    identity.configure({ userPoolId: this.settings.userPoolId, ...config });
    this.currentAuthConfig = config;
  }

  /** Returns the app client id to use with the hosted sign-in page. */
  getFirstStepClientId(): string {
    return this.legacyAuthMode ? this.legacyClientId : this.restrictedClientId;
  }

  setMfaInfo(mfaInfo: MfaInfo) {
    this.mfaInfo = mfaInfo;
  }

  async applyLastUsedAuthConfigIfAny(): Promise<void> {
    const lastUsed = await this.getLastUsedFactorAuth();
    if (lastUsed) this.applyAuthConfig(lastUsed);
    else if (!(await this.hasLegacySession())) this.configureAuthForFactor('restricted');
  }

  /** Persists the client of a completed sign-in, and discards the first step's tokens. */
  async setLastUsedFactorAuth(): Promise<void> {
    const { storage, ...client } = this.currentAuthConfig ?? {};
    if (storage !== MemoryTokenStorage) MemoryTokenStorage.clear();
    const stored = { ...client, storage: storage && true };
    await keyValueStorage.set(LAST_USED_KEY, JSON.stringify(stored));
  }

  /** Called at every sign-out. */
  async unsetLastUsedFactorAuth(): Promise<void> {
    MemoryTokenStorage.clear();
    await keyValueStorage.remove(LAST_USED_KEY);
  }

  async getLastUsedFactorAuth(): Promise<IdentityClient | undefined> {
    const stored = parseConfig(await keyValueStorage.get(LAST_USED_KEY));
    if (!stored) return undefined;
    const { storage, ...client } = stored;
    return { ...client, storage: storage ? TokenStorage : MemoryTokenStorage };
  }

  /**
   * Switches to the legacy client, and checks whether it has a session. Any error other than "no
   * user" counts as a session, because loading the user later settles the question.
   */
  async hasLegacySession(): Promise<boolean> {
    this.configureAuthForLegacy();
    try {
      await identity.currentSession();
      return true;
    } catch (error) {
      return error !== NO_CURRENT_USER;
    }
  }

  private getClientIdForFactor(factor: AuthFactor): string {
    if (!this.mfaInfo) {
      throw new Error('Attempting to use client config when MFA info not provided');
    }
    const clientId = this.mfaInfo.getClientIdForAuthFactor(factor);
    if (!clientId) throw new Error(`There is no app client for the factor "${factor}"`);
    return clientId;
  }
}

function parseConfig(text: string | undefined): StoredConfig | undefined {
  if (!text) return undefined;
  try {
    return JSON.parse(text) as StoredConfig;
  } catch (error) {
    reportError(error);
    return undefined;
  }
}
