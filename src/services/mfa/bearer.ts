/** Builds a header that overrides the session's token, which the client would otherwise add. */
export const bearer = (token: string) => ({ authorization: `Bearer ${token}` });
