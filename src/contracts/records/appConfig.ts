/** What the platform may tell the installed apps without a new release; all of it is optional. */
export interface AppConfigRecord {
  /** The oldest version of the app that the platform still serves, such as "1.4.0". */
  minSupportedVersion?: string;
  isApplePayEnabled?: boolean;
  isGooglePayEnabled?: boolean;
  /** When the cards of this issuer stop working. */
  paynetics?: PayneticsConfig;
}

export interface PayneticsConfig {
  excludedAccountIds?: string[];
  expireDate?: string;
  ukExpireDate?: string;
}
