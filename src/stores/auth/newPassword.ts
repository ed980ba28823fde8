import { identity, type IdentityUser } from '#/platform/identity';
import { PoolRefusal } from '#/platform/identityRequests';
import { codeOf, CognitoErrorCode } from '#/stores/auth/identityErrors';

// A new password may be in force although nobody heard that it was accepted: then it signs in, and what
// allowed it to be set is of no use any more.

/** Replaces a temporary password, and gives who is signed in with the new one. */
export async function completeNewPassword(
  user: IdentityUser,
  username: string,
  temporary: string,
  newPassword: string,
): Promise<IdentityUser> {
  const completed = await unlessRefused(
    identity.completeNewPassword(user, newPassword).catch(async (error: unknown) => {
      const signedIn =
        error instanceof PoolRefusal ? undefined : await tryPassword(username, newPassword);
      if (signedIn) return signedIn;
      throw error;
    }),
  );
  if (completed) return completed;
  // The identity pool waits for only a few minutes.
  const askedAgain = await unlessRefused(identity.signIn(username, temporary));
  return askedAgain
    ? identity.completeNewPassword(askedAgain, newPassword)
    : identity.signIn(username, newPassword);
}

/** Replaces a forgotten password with the code from an e-mail, which is good for one reset. */
export class PasswordReset {
  private sentPassword?: string;

  /** Gives who is signed in with the new one. */
  async signIn(username: string, code: string, newPassword: string): Promise<IdentityUser> {
    if (newPassword === this.sentPassword) {
      const user = await unlessRefused(identity.signIn(username, newPassword));
      if (user) return user;
    }
    this.sentPassword = newPassword;
    await identity.confirmForgotPassword(username, code, newPassword);
    return identity.signIn(username, newPassword);
  }

  forget() {
    this.sentPassword = undefined;
  }
}

/** Absent unless the password is in force. */
async function tryPassword(username: string, password: string): Promise<IdentityUser | undefined> {
  const user = await identity.signIn(username, password).catch(() => undefined);
  return user?.challengeName === 'NEW_PASSWORD_REQUIRED' ? undefined : user;
}

async function unlessRefused<T>(answer: Promise<T>): Promise<T | undefined> {
  try {
    return await answer;
  } catch (error) {
    if (codeOf(error) === CognitoErrorCode.NotAuthorizedException) return undefined;
    throw error;
  }
}
