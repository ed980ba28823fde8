import type { BiometryKind } from './biometrics';
import { followDevice } from './simulatedDevice';

/** A browser has no biometry, unless the sandbox says that its phone does: then it always succeeds. */
let kind: BiometryKind | undefined;
followDevice('biometry', (report) => {
  kind = ({ FaceID: 'face', TouchID: 'fingerprint' } as const)[report];
});

export const biometrics = {
  isEnrolled: async (): Promise<boolean> => Boolean(kind),
  getSupportedKinds: async (): Promise<BiometryKind[]> => (kind ? [kind] : []),
  authenticate: async (_message: string): Promise<boolean> => Boolean(kind),
};
