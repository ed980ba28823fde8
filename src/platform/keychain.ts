import * as Keychain from 'react-native-keychain';

export interface Credentials {
  username: string;
  password: string;
}

/** Secrets, one entry for each service. */
export const keychain = {
  get: async (service: string): Promise<Credentials | undefined> =>
    (await Keychain.getGenericPassword({ service })) || undefined,

  async set(service: string, { username, password }: Credentials): Promise<void> {
    await Keychain.setGenericPassword(username, password, { service });
  },

  async reset(service: string): Promise<void> {
    await Keychain.resetGenericPassword({ service });
  },
};
