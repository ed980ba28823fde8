/** How the identity pool treats its tokens. */
export interface IdentityRecords {
  /** How long id and access tokens last. */
  tokenSeconds: number;
  refreshTokenSeconds: number;
  /** Sign-ins whose tokens were revoked, by the id that the tokens carry. */
  revoked: Record<string, true>;
}

export const createIdentity = (): IdentityRecords => ({
  tokenSeconds: 3600,
  refreshTokenSeconds: 30 * 24 * 3600,
  revoked: {},
});
