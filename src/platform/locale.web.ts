/** The phone's module would also work out how each language writes its numbers, which takes a while. */
export const getPreferredLanguages = (): string[] =>
  navigator.languages.flatMap((tag) => tag.split('-')[0] ?? []);
