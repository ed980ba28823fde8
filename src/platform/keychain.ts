import * as Keychain from 'react-native-keychain';

import { keyValueStorage } from './keyValueStorage';
import { os } from './os';

export interface Credentials {
  username: string;
  password: string;
}

/** Every keychain service under which this module stores an entry. */
const SERVICES = ['corvane-amplify-auth-1', 'corvane-push-factors'] as const;
export type KeychainService = (typeof SERVICES)[number];

/** Stores one secret per service. Entries are limited to this installation on this device. */
export const keychain = {
  async get(service: KeychainService): Promise<Credentials | undefined> {
    await forgetPreviousInstallation();
    try {
      return (await Keychain.getGenericPassword({ service })) || undefined;
    } catch (error) {
      if (!isUndecryptable(error)) throw error;
      await Keychain.resetGenericPassword({ service });
      return undefined;
    }
  },

  async set(service: KeychainService, { username, password }: Credentials): Promise<void> {
    await forgetPreviousInstallation();
    await Keychain.setGenericPassword(username, password, {
      service,
      accessible: Keychain.ACCESSIBLE.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    });
  },

  async reset(service: KeychainService): Promise<void> {
    await Keychain.resetGenericPassword({ service });
  },
};

/** On Android, a restored backup can contain entries but never the keys that decrypt them. */
function isUndecryptable(error: unknown) {
  return error instanceof Error && 'code' in error && error.code === 'E_CRYPTO_FAILED';
}

const IS_IN_USE = 'keychain:isInUse';
let forgetting: Promise<void> | undefined;

/**
 * On iOS, keychain entries survive an uninstall but AsyncStorage doesn't. A missing marker in
 * AsyncStorage therefore means that the entries are from an earlier installation.
 */
function forgetPreviousInstallation(): Promise<void> {
  if (os !== 'ios') return Promise.resolve();
  forgetting ??= forgetUnlessInUse().catch((error: unknown) => {
    forgetting = undefined;
    throw error;
  });
  return forgetting;
}

async function forgetUnlessInUse() {
  if (await keyValueStorage.get(IS_IN_USE)) return;
  await Promise.all(SERVICES.map((service) => Keychain.resetGenericPassword({ service })));
  await keyValueStorage.set(IS_IN_USE, 'true');
}
