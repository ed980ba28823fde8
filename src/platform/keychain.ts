import * as Keychain from 'react-native-keychain';

import { keyValueStorage } from './keyValueStorage';
import { os } from './os';

export interface Credentials {
  username: string;
  password: string;
}

/** Everything that the app keeps there. */
const SERVICES = ['corvane-amplify-auth-1', 'corvane-push-factors'] as const;
export type KeychainService = (typeof SERVICES)[number];

/** Secrets, one entry for each service. They belong to this installation on this device. */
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

/** Android's entries can outlive their keys, which no backup holds. */
function isUndecryptable(error: unknown) {
  return error instanceof Error && 'code' in error && error.code === 'E_CRYPTO_FAILED';
}

const IS_IN_USE = 'keychain:isInUse';
let forgetting: Promise<void> | undefined;

/** On iOS entries survive the app, while what lies beside them goes with it. */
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
