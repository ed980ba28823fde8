import { getLocales } from 'expo-localization';

/** Language codes ("de", without a region) in the order in which the user prefers them. */
export function getPreferredLanguages(): string[] {
  return getLocales().flatMap(({ languageCode }) => languageCode ?? []);
}
