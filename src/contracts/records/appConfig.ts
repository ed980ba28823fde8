/** Remote configuration, which the server can change without a new app release. */
export interface AppConfigRecord {
  /** The oldest version of the app that the platform still serves, such as "1.4.0". */
  readonly minSupportedVersion?: string;
  readonly isApplePayEnabled?: boolean;
  readonly isGooglePayEnabled?: boolean;
  /** The dates on which this issuer's cards stop working. */
  readonly paynetics?: PayneticsConfig;
}

export interface PayneticsConfig {
  readonly excludedAccountIds?: readonly string[];
  readonly expireDate?: string;
  readonly ukExpireDate?: string;
}
