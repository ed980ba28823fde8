import { openAuthSessionAsync } from 'expo-web-browser';

import { hostedPage } from './hostedPage';

/**
 * Shows a sign-in page above the app until it leads to an address that begins with `returnAddress`.
 * Gives that address, or nothing when the user closed the page.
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
