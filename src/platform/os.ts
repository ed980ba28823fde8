import { Platform } from 'react-native';

/** The phone's system. A browser behaves like an Android phone without the native extras. */
export const os: 'ios' | 'android' = Platform.OS === 'ios' ? 'ios' : 'android';
