import type { AuthFactor, MfaInfo } from '#/services/mfa/types';

/** Picks the default second factor, or "credentials" if none is needed. */
export function chooseFactor(mfaInfo: MfaInfo): AuthFactor {
  const { mfaIsInUse, setupRequired } = mfaInfo;
  if (!mfaIsInUse && !setupRequired) return 'credentials';
  if (mfaInfo.factorIsUsable('pushAuthentication')) return 'pushAuthentication';
  if (mfaInfo.factorIsUsable('sms')) return 'sms';
  if (setupRequired && mfaInfo.isFactorAllowed('sms')) return 'sms';
  if (setupRequired && mfaInfo.isFactorAllowed('pushAuthentication')) return 'pushAuthentication';
  throw new Error('Unable to determine a possible second factor');
}
