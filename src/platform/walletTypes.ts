export interface ApplePayModule {
  supportsApplePay(): Promise<boolean>;
  isCardAddedToApplePay(panReferenceIds: string[]): Promise<boolean>;
  /** Shows the sheet on which the user confirms that the card is to be added. */
  provisionCard(
    embossName: string,
    lastDigits: string,
    panReferenceId?: string,
  ): Promise<
    [certificates: string[], nonce: string, nonceSignature: string, provisioningAppVersion: string]
  >;
  performAddPaymentPassRequest(
    encryptedPassData: string,
    activationData: string,
    ephemeralPublicKey: string,
  ): Promise<[isAdded: boolean, error?: unknown]>;
}

/** A card's token in the phone's Google Pay wallet. */
export interface LocalGooglePayToken {
  issuerTokenId: string;
  /** Such as "TOKEN_STATE_NEEDS_IDENTITY_VERIFICATION". */
  tokenState: string;
  isDefaultToken: boolean;
}

/** Calls reject with the message "Canceled" when the user dismisses the wallet's UI. */
export interface TapAndPayModule {
  listTokens(): Promise<LocalGooglePayToken[]>;
  getStableHardwareId(): Promise<string>;
  getActiveWalletId(): Promise<string | undefined>;
  pushTokenizeCard(card: {
    opc: string;
    cardNetwork: string;
    tokenProvider: string;
    displayName: string;
    lastDigits: string;
  }): Promise<string>;
  tokenize(
    issuerTokenId: string,
    tokenProvider: string,
    cardNetwork: string,
    displayName: string,
  ): Promise<string>;
  /** This and `setAsDefaultToken` are undefined where only the wallet app offers the action. */
  deleteToken?(issuerTokenId: string, tokenProvider: string): Promise<void>;
  setAsDefaultToken?(issuerTokenId: string, tokenProvider: string): Promise<void>;
  /** Listens for token changes. Returns an unsubscribe function. */
  followTokens(listener: (tokens: LocalGooglePayToken[]) => void): () => void;
}
