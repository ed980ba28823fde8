/** The identity pool puts one of these into the `type` of a custom challenge. */
export const CorvaneChallengeType = {
  RESTRICTED_TOKEN: 'CORVANE_RESTRICTED_TOKEN',
  SMS: 'CORVANE_SMS',
  PUSH_AUTH: 'CORVANE_PUSH',
  USER_PROFILE_SETUP: 'CORVANE_USER_PROFILE_SETUP',
  PUSH_AUTH_SETUP: 'CORVANE_PUSH_SETUP',
} as const;
export type CorvaneChallengeType = (typeof CorvaneChallengeType)[keyof typeof CorvaneChallengeType];

/** The `type` of the push notification that announces a sign-in challenge to a trusted device. */
export const pushChallengeNotificationType = 'verify_push_challenge';

/** The second factors, in order of preference. */
export const allMfaFactors = ['pushAuthentication', 'sms'] as const;
export type MfaFactor = (typeof allMfaFactors)[number];

/** "credentials" is the app client of a user who has no second factor in use. */
export type AuthFactor = MfaFactor | 'credentials';

export type ChallengeKind = 'sms' | 'push';
export type ChallengeStatus = 'approved' | 'denied' | 'pending' | 'canceled' | 'expired';

export interface AuthInfo {
  mfaRequired: boolean;
  mfaEnabled: boolean;
  allowedFactors: Partial<Record<MfaFactor, boolean>>;
  configuredFactors: Partial<Record<MfaFactor, boolean>>;
  clientIds: Record<string, Partial<Record<AuthFactor, string>>>;
}

export interface DeviceRegistration {
  /** The identity that the user's push factors belong to. */
  userId: string;
  verificationServiceId: string;
  token: string;
}

export class MfaInfo {
  constructor(
    readonly authInfo: AuthInfo,
    readonly clientType: string,
  ) {}

  isFactorAllowed(factor: MfaFactor): boolean {
    return Boolean(this.authInfo.allowedFactors[factor]);
  }

  factorIsUsable(factor: MfaFactor): boolean {
    return this.isFactorAllowed(factor) && Boolean(this.authInfo.configuredFactors[factor]);
  }

  get mfaIsRequiredOrEnabled(): boolean {
    return this.authInfo.mfaRequired || this.authInfo.mfaEnabled;
  }

  get mfaIsInUse(): boolean {
    return this.authInfo.mfaEnabled && allMfaFactors.some((factor) => this.factorIsUsable(factor));
  }

  get setupRequired(): boolean {
    return this.mfaIsRequiredOrEnabled && !this.mfaIsInUse;
  }

  getClientIdForAuthFactor(factor: AuthFactor): string | undefined {
    return this.authInfo.clientIds[this.clientType]?.[factor];
  }
}
