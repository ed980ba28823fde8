/** What the identity pool has against a call, in its own words. */
export class PoolRefusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
    this.name = code;
  }
}

type Answer = Record<string, unknown>;
export type PoolRequest = (
  operation: string,
  parameters: object,
  callback: (error: Error | null, answer?: Answer) => void,
) => void;

/** Some phones wait for a lost answer for ever, and every call of the app would wait for its token. */
const PATIENCE_MS = 60_000;

/**
 * Takes the place of the library's own requests. Those take the page of a gateway for an answer, and
 * repeat even a clear refusal for six seconds.
 */
export const requestsTo =
  (endpoint: string): PoolRequest =>
  (operation, parameters, callback) => {
    ask(endpoint, operation, parameters).then((answer) => callback(null, answer), callback);
  };

async function ask(endpoint: string, operation: string, parameters: object): Promise<Answer> {
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), PATIENCE_MS);
  try {
    const response = await fetch(endpoint, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-amz-json-1.1',
        'X-Amz-Target': `AWSCognitoIdentityProviderService.${operation}`,
        'Cache-Control': 'no-store',
      },
      body: JSON.stringify(parameters),
      signal: patience.signal,
    });
    const answer = (await response.json()) as Answer;
    if (typeof answer.__type === 'string') {
      throw new PoolRefusal(answer.__type.replace(/^.*#/, ''), String(answer.message ?? ''));
    }
    if (!response.ok || !isComplete(operation, answer)) {
      throw new Error(`The identity pool has no answer to ${operation}: ${response.status}`);
    }
    return answer;
  } finally {
    clearTimeout(timer);
  }
}

/** The library would fail in the middle of its work without a word to whoever waits. */
function isComplete(operation: string, { ChallengeName, AuthenticationResult }: Answer) {
  const isSignIn = operation === 'InitiateAuth' || operation === 'RespondToAuthChallenge';
  return !isSignIn || Boolean(ChallengeName ?? AuthenticationResult);
}
