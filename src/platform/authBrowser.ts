import { openAuthSessionAsync } from 'expo-web-browser';

import { hostedPage } from './hostedPage';

/**
 * Opens a sign-in page in an in-app browser until it redirects to a URL that starts with
 * `returnAddress`. Resolves to that URL, or to undefined if the user closed the page.
 */
export async function openAuthSession(
  address: string,
  returnAddress: string,
): Promise<string | undefined> {
  const result = await openAuthSessionAsync(hostedPage(address), returnAddress, {
    preferEphemeralSession: true,
    showInRecents: true,
  });
  return result.type === 'success' && 'url' in result ? result.url : undefined;
}
