/** The verification API's client adds the session's token only where a request brings none. */
export const bearer = (token: string) => ({ authorization: `Bearer ${token}` });
