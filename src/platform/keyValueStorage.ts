import AsyncStorage from '@react-native-async-storage/async-storage';

/** Persists small strings across launches. Secrets belong in the keychain, never here. */
export const keyValueStorage = {
  get: async (key: string): Promise<string | undefined> =>
    (await AsyncStorage.getItem(key)) ?? undefined,
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
