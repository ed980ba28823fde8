import { isAvailableAsync, requestReview } from 'expo-store-review';

import { storePage } from './appStores';
import { openLink } from './links';

/**
 * Shows the in-app rating prompt, or opens the store page if that is unavailable. Resolves to
 * whether either call succeeded.
 */
export async function askForRating(): Promise<boolean> {
  try {
    if (await isAvailableAsync()) {
      await requestReview();
      return true;
    }
  } catch {
    // Fall back to the store page below.
  }
  return openLink(storePage).then(
    () => true,
    () => false,
  );
}
