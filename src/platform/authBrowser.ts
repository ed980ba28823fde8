import { openAuthSessionAsync } from 'expo-web-browser';

import { untilForeground } from './foreground';
import { hostedPage } from './hostedPage';

/**
 * Opens a sign-in page in an in-app browser until it redirects to a URL that starts with
 * `returnAddress`. Resolves to that URL, or to undefined if the user closed the page.
 */
export async function openAuthSession(
  address: string,
  returnAddress: string,
): Promise<string | undefined> {
  // The redirect of one page may ask for another. On Android it arrives before the app is back in
  // front, and only then does the first page count as closed.
  await untilForeground();
  const result = await openAuthSessionAsync(hostedPage(address), returnAddress, {
    preferEphemeralSession: true,
    showInRecents: true,
  });
  return result.type === 'success' && 'url' in result ? result.url : undefined;
}
