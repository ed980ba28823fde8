import type { Sandbox } from '../Sandbox';
import type { Call } from '../http/Call';
import { Refusal, Reply } from '../http/Reply';
import type { Person } from '../state/people';

const PERSONAL_DOMAINS = ['gmail.com', 'outlook.com', 'yahoo.com'];

/** The page on which people sign in at their company's identity provider, or at Google. */
export const hostedSignIn = {
  handle({ sandbox, method, path, query }: Call): Reply {
    if (method !== 'GET' || path !== '/authorize') throw new Refusal(404, `There is no ${path}`);
    const redirectUri = query.get('redirect_uri');
    const provider = query.get('identity_provider');
    const clientId = query.get('client_id');
    if (!redirectUri?.startsWith('corvane://') || !provider || !clientId) {
      throw new Refusal(400, 'identity_provider, client_id and an app address are needed');
    }
    const email = query.get('email');
    if (!email) return Reply.html(signInPage(sandbox, provider, query));
    const result = resultOf(sandbox, provider, clientId, email);
    result.set('state', query.get('state') ?? '');
    const address = `${redirectUri}?${result}`;
    return Reply.html(returnPage(address));
  },
};

function resultOf(sandbox: Sandbox, provider: string, clientId: string, email: string) {
  const person = Object.values(sandbox.records.people).find((it) => it.email === email);
  if (!person) return refusal(email);
  const ownProvider = person.identityProvider;
  if (ownProvider && ownProvider !== provider) {
    return new URLSearchParams({
      error: 'invalid_request',
      error_description: `PreSignUp failed with error User is linked. Sign up is not performed. Please try to sign in again. ${ownProvider}_${person.id}`,
    });
  }
  return new URLSearchParams({ code: sandbox.identity.createCode(person, clientId) });
}

function refusal(email: string) {
  const isPersonal = PERSONAL_DOMAINS.some((domain) => email.endsWith(`@${domain}`));
  return new URLSearchParams({
    error: 'invalid_request',
    error_description: isPersonal
      ? `PreSignUp failed with error Personal emails are not allowed. Please use your company email. ${email}.`
      : 'PreSignUp failed with error User does not exist.',
  });
}

function signInPage(sandbox: Sandbox, provider: string, query: URLSearchParams) {
  const people = Object.values(sandbox.records.people).filter(
    ({ identityProvider }) => (identityProvider ?? 'Google') === provider,
  );
  const kept = [...query].map(
    ([name, value]) => `<input type="hidden" name="${escape(name)}" value="${escape(value)}">`,
  );
  return page(`
    <h1>${escape(provider)}</h1>
    <form action="/oauth2/authorize">
      ${kept.join('')}
      ${people.map(personButton).join('')}
    </form>
    <form action="/oauth2/authorize">
      ${kept.join('')}
      <label>Another address <input name="email" type="email" required></label>
      <button>Continue</button>
    </form>`);
}

const personButton = ({ email }: Person) =>
  `<button name="email" value="${escape(email)}">${escape(email)}</button>`;

/**
 * A phone follows the app's own address. A browser can't, so the page that opened this one gets it
 * as a message.
 */
function returnPage(address: string) {
  return page(`
    <p>Back to <a href="${escape(address)}">Corvane</a></p>
    <script>
      const address = ${JSON.stringify(address).replace(/</g, '\\u003c')};
      if (window.opener) {
        window.opener.postMessage({ redirect: address }, location.origin);
        window.close();
      } else {
        location.replace(address);
      }
    </script>`);
}

const page = (content: string) => `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Sign in</title>
  <style>
    body { font: 16px system-ui; max-width: 24rem; margin: 3rem auto; padding: 0 1rem }
    button, input { font: inherit; display: block; width: 100%; margin: .5rem 0; padding: .75rem; box-sizing: border-box }
  </style>
  ${content}
</html>`;

const escape = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
