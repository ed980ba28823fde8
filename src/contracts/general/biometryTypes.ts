/*
 * Names the kinds of biometry, with None as an explicit string rather than null.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const BiometryType = {
  TouchID: 'TouchID',
  FaceID: 'FaceID',
  None: 'None',
} as const;
export type BiometryType = ValueOf<typeof BiometryType>;
