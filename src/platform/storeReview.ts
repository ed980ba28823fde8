import { isAvailableAsync, requestReview } from 'expo-store-review';

import { storePage } from './appStores';
import { openLink } from './links';

/**
 * Asks for a rating inside the app where that works, else on the app's page in the store. Answers
 * whether the user got to see either.
 */
export async function askForRating(): Promise<boolean> {
  try {
    if (await isAvailableAsync()) {
      await requestReview();
      return true;
    }
  } catch {
    // The store's page is still there.
  }
  return openLink(storePage).then(
    () => true,
    () => false,
  );
}
