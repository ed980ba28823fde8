import { Platform } from 'react-native';

/** The operating system. The browser build reports "android". */
export const os: 'ios' | 'android' = Platform.OS === 'ios' ? 'ios' : 'android';
