/**
 * Reads `navigator` directly, because expo-localization also computes each locale's number format,
 * which is slow.
 */
export const getPreferredLanguages = (): string[] =>
  navigator.languages.flatMap((tag) => tag.split('-')[0] ?? []);
