import type { SupportedLanguages } from '#/i18n/languages';

/** One language's texts: catalogues by namespace. What it lacks is shown in English. */
export type LanguageCatalogue = Record<string, object>;

/**
 * Every language but English, which is always there, loads when it is chosen.
 * Its folder's index exports the catalogues and imports the language's dayjs locale.
 */
export const catalogues: Partial<
  Record<SupportedLanguages, () => Promise<{ default: LanguageCatalogue }>>
> = {};
