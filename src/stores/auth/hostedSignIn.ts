import { getQueryFromKeyValuePairs } from '#/common/urls';
import { uuid } from '#/common/uuid';

export const SIGN_IN_RETURN_ADDRESS = 'corvane://oauth/';

const LINKED_USER =
  'PreSignUp failed with error User is linked. Sign up is not performed. Please try to sign in again.';
const PERSONAL_EMAIL =
  'PreSignUp failed with error Personal emails are not allowed. Please use your company email.';

/**
 * The OAuth `state` that the redirect must carry, so that no other page can open the app with a
 * session of its own. It's a module variable because a rejected session replaces every store.
 */
let expectedState: string | undefined;

/** The parsed redirect from the hosted sign-in page. */
export type SignInReturn =
  | { type: 'code'; code: string }
  | { type: 'tokens'; accessToken: string; idToken: string }
  /** The user has to sign in at this provider. */
  | { type: 'linkedUser'; provider: string }
  | { type: 'personalEmail'; email: string }
  | { type: 'refused'; reason: string };

export function hostedSignInAddress(ssoDomain: string, provider: string, clientId: string): string {
  expectedState = uuid();
  const query = getQueryFromKeyValuePairs([
    ['identity_provider', provider],
    ['redirect_uri', SIGN_IN_RETURN_ADDRESS],
    ['response_type', 'CODE'],
    ['client_id', clientId],
    ['scope', 'aws.cognito.signin.user.admin openid'],
    ['state', expectedState],
  ]);
  return `https://${ssoDomain}/oauth2/authorize${query}`;
}

/** Parses the redirect URL. Returns undefined if it wasn't requested or has been used already. */
export function acceptSignInReturn(url: string): SignInReturn | undefined {
  const parameters = parametersOf(url);
  if (!expectedState || parameters.state !== expectedState) return undefined;
  expectedState = undefined;

  const { code, access_token: accessToken, id_token: idToken } = parameters;
  if (code !== undefined) return { type: 'code', code };
  if (accessToken !== undefined && idToken !== undefined) {
    return { type: 'tokens', accessToken, idToken };
  }
  return readRefusal(parameters);
}

function readRefusal({ error = '', error_description: description = '' }): SignInReturn {
  const linkedUser = textAfter(LINKED_USER, description);
  if (linkedUser?.includes('_')) {
    const provider = linkedUser.slice(1, linkedUser.indexOf('_'));
    return { type: 'linkedUser', provider: provider === 'google' ? 'Google' : provider };
  }
  const personalEmail = textAfter(PERSONAL_EMAIL, description.trim());
  if (personalEmail) return { type: 'personalEmail', email: personalEmail.slice(1, -1) };
  return { type: 'refused', reason: error };
}

function textAfter(marker: string, text: string): string | undefined {
  const start = text.indexOf(marker);
  return start < 0 ? undefined : text.slice(start + marker.length);
}

/** Merges the query and fragment parameters. The fragment takes precedence. */
function parametersOf(url: string): Record<string, string | undefined> {
  const [address = '', fragment = ''] = url.split('#', 2);
  const [, query = ''] = address.split('?', 2);
  return Object.fromEntries([...new URLSearchParams(query), ...new URLSearchParams(fragment)]);
}
