import type { BiometryKind } from './biometrics';
import { followDevice } from './simulatedDevice';

/** Browsers have no biometrics, but the sandbox can simulate them. They then always succeed. */
let kind: BiometryKind | undefined;
followDevice('biometry', (report) => {
  kind = ({ FaceID: 'face', TouchID: 'fingerprint' } as const)[report];
});

/** The codes are kept in memory only, so a page reload clears them. */
const codes = new Map<string, string>();

export const biometrics = {
  isEnrolled: async (): Promise<boolean> => Boolean(kind),
  getSupportedKinds: async (): Promise<BiometryKind[]> => (kind ? [kind] : []),
  getCode: async (userId: string, _question: string) => codes.get(userId),
  keepCode: async (userId: string, code: string, _question: string) => void codes.set(userId, code),
  forgetCode: async (userId: string) => void codes.delete(userId),
};
