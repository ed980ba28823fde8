/** What the platform may tell the installed apps without a new release; all of it is optional. */
export interface AppConfigRecord {
  /** The oldest version of the app that the platform still serves, such as "1.4.0". */
  readonly minSupportedVersion?: string;
  readonly isApplePayEnabled?: boolean;
  readonly isGooglePayEnabled?: boolean;
  /** When the cards of this issuer stop working. */
  readonly paynetics?: PayneticsConfig;
}

export interface PayneticsConfig {
  readonly excludedAccountIds?: readonly string[];
  readonly expireDate?: string;
  readonly ukExpireDate?: string;
}
