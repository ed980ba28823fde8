import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';

import type { Person } from '../state/people';

export interface TokenPayload {
  sub: string;
  token_use: 'id' | 'access' | 'refresh' | 'device';
  client_id: string;
  /** The sign-in that the token stems from. */
  origin_jti: string;
  iat: number;
  exp: number;
  [claim: string]: unknown;
}

/** Signed tokens; each sandbox has a key of its own. */
export class TokenSigner {
  private readonly key = randomBytes(32);

  sign(payload: TokenPayload) {
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
    return `${content}.${this.signature(content).toString('base64url')}`;
  }

  /** The payload of a token of this sandbox that hasn't expired. */
  read(token: string): TokenPayload | undefined {
    const [header, payload, signature] = token.split('.');
    if (!header || !payload || !signature) return undefined;
    const expected = this.signature(`${header}.${payload}`);
    const given = Buffer.from(signature, 'base64url');
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
    const content = JSON.parse(Buffer.from(payload, 'base64url').toString()) as TokenPayload;
    return content.exp > now() ? content : undefined;
  }

  private signature(content: string) {
    return createHmac('sha256', this.key).update(content).digest();
  }
}

interface SignedIn {
  issuer: string;
  person: Person;
  clientId: string;
  /** Shared by all tokens that stem from one sign-in. */
  signInId: string;
}

/** What the identity client gets for a sign-in that has passed. */
export function signTokenSet(
  signer: TokenSigner,
  { tokenSeconds, refreshTokenSeconds }: { tokenSeconds: number; refreshTokenSeconds: number },
  { issuer, person, clientId, signInId }: SignedIn,
) {
  const issued = now();
  const claims = {
    sub: person.id,
    iss: issuer,
    client_id: clientId,
    origin_jti: signInId,
    auth_time: issued,
    iat: issued,
    exp: issued + tokenSeconds,
  };
  return {
    AccessToken: signer.sign({
      ...claims,
      token_use: 'access',
      jti: randomUUID(),
      username: person.id,
      scope: 'aws.cognito.signin.user.admin',
    }),
    IdToken: signer.sign({
      ...claims,
      token_use: 'id',
      jti: randomUUID(),
      aud: clientId,
      email: person.email,
      'cognito:username': person.id,
    }),
    RefreshToken: signer.sign({
      ...claims,
      token_use: 'refresh',
      exp: issued + refreshTokenSeconds,
    }),
    ExpiresIn: tokenSeconds,
    TokenType: 'Bearer',
  };
}

export const now = () => Math.floor(Date.now() / 1000);

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
