import type { IdentityUser } from '#/platform/identity';

export const NO_SIGN_IN = 'No ongoing auth session';

/** Tracks who is signing in, and whether they have abandoned the attempt. */
export class SignInUnderWay {
  /** The identity user that the first step returned. */
  user?: IdentityUser;
  /** Proves to the server that the first step was passed. */
  restrictedAccessToken?: string;
  private turn = 0;

  get userId(): string {
    const userId = this.user?.attributes.sub;
    if (!userId) throw new Error(NO_SIGN_IN);
    return userId;
  }

  ensureRestrictedAccessToken(): string {
    if (!this.restrictedAccessToken) throw new Error('Unable to find restricted access token');
    return this.restrictedAccessToken;
  }

  /** Ignores the responses still in flight, so that they can't advance the sign-in. */
  abandon() {
    this.turn += 1;
  }

  /** Returns a function that returns true until the next call of `abandon`. */
  watch(): () => boolean {
    const { turn } = this;
    return () => turn === this.turn;
  }

  /** Wraps a promise so that it never settles if the sign-in is abandoned in the meantime. */
  unlessAbandoned<T>(answer: Promise<T>): Promise<T> {
    const isWanted = this.watch();
    return new Promise((resolve, reject) => {
      answer.then(
        (value) => isWanted() && resolve(value),
        (error) => isWanted() && reject(error),
      );
    });
  }

  forget() {
    this.user = undefined;
    this.restrictedAccessToken = undefined;
  }
}
