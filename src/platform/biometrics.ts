import * as LocalAuthentication from 'expo-local-authentication';

import { os } from '#/platform/os';

export type BiometryKind = 'face' | 'fingerprint' | 'other';

/** The phone's fingerprint or face recognition. */
export const biometrics = {
  isEnrolled: (): Promise<boolean> => LocalAuthentication.isEnrolledAsync(),

  async getSupportedKinds(): Promise<BiometryKind[]> {
    const types = await LocalAuthentication.supportedAuthenticationTypesAsync();
    const kinds = types.map((type): BiometryKind => {
      if (type === LocalAuthentication.AuthenticationType.FACIAL_RECOGNITION) return 'face';
      if (type === LocalAuthentication.AuthenticationType.FINGERPRINT) return 'fingerprint';
      return 'other';
    });
    // Android lists what the phone has built in, whatever the user has set up. Its prompt accepts the
    // face on few phones, and the finger on all that read it.
    const isByFinger = os === 'android' && kinds.includes('fingerprint');
    return isByFinger ? ['fingerprint'] : kinds;
  },

  /** Asks once; the phone's own passcode doesn't count. Only iOS shows the message. */
  async authenticate(message: string): Promise<boolean> {
    const result = await LocalAuthentication.authenticateAsync({
      disableDeviceFallback: true,
      fallbackLabel: '',
      ...(os === 'ios' && message && { promptMessage: message }),
    });
    if (result.success) return true;
    if (os === 'android' && result.error === 'user_cancel') {
      await LocalAuthentication.cancelAuthenticate();
    }
    return false;
  },
};
