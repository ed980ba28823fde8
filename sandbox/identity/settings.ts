import type { AuthFactor } from '#/services/mfa/types';

/** The pool as the app's build knows it: `.env` says the same. */
export const IDENTITY_SETTINGS = {
  REGION: 'eu-central-1',
  USER_POOL_ID: 'eu-central-1_Sandbox01',
  CLIENT_ID: 'sandboxlegacyclient0000001',
  RESTRICTED_CLIENT_ID: 'sandboxrestricted000000001',
};

/** The app client of each second factor, and of people without one. */
export const FACTOR_CLIENT_IDS: Record<AuthFactor, string> = {
  credentials: 'sandboxcredentials00000001',
  sms: 'sandboxsms0000000000000001',
  pushAuthentication: 'sandboxpush000000000000001',
};

export function factorOfClient(clientId: string): AuthFactor | undefined {
  const factors = Object.keys(FACTOR_CLIENT_IDS) as AuthFactor[];
  return factors.find((factor) => FACTOR_CLIENT_IDS[factor] === clientId);
}
