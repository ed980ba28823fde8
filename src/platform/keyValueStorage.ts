import AsyncStorage from '@react-native-async-storage/async-storage';

/** Small texts that outlive the app's run; never secrets, which belong in the keychain. */
export const keyValueStorage = {
  get: async (key: string): Promise<string | undefined> =>
    (await AsyncStorage.getItem(key)) ?? undefined,
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
