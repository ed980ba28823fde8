import type { IdentityUser } from '#/platform/identity';

export const NO_SIGN_IN = 'No ongoing auth session';

/** Who is signing in, and whether they still want to. */
export class SignInUnderWay {
  /** As the first step has left them. */
  user?: IdentityUser;
  /** Proves the first step to the platform. */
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

  /** What is still under way won't take the user on any more. */
  abandon() {
    this.turn += 1;
  }

  /** Tells later on whether the user has given up what they have begun now. */
  watch(): () => boolean {
    const { turn } = this;
    return () => turn === this.turn;
  }

  /** Ends the step that waits for the answer, without a word, if it was abandoned meanwhile. */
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
