/** Remote configuration, which the server can change without a new app release. */
export interface AppConfigRecord {
  /** The oldest version of the app that the platform still serves, such as "1.4.0". */
  readonly minSupportedVersion?: string;
  readonly isApplePayEnabled?: boolean;
  readonly isGooglePayEnabled?: boolean;
  /** Set when the card issuer Paynetics withdraws its cards, so that the app can warn their users. */
  readonly paynetics?: PayneticsConfig;
}

export interface PayneticsConfig {
  /** The accounts whose cards go on working. */
  readonly excludedAccountIds?: readonly string[];
  /** The last day of the cards, with a day of its own for accounts in the United Kingdom. */
  readonly expireDate?: string;
  readonly ukExpireDate?: string;
}
