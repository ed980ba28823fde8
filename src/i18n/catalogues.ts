import type { SupportedLanguages } from '#/i18n/languages';

/** One language's translations, keyed by namespace. Missing keys fall back to English. */
export type LanguageCatalogue = Record<string, object>;

/**
 * English is always bundled, and every other language is loaded when it is selected. Each folder's
 * index exports the catalogues and imports that language's dayjs locale.
 */
export const catalogues: Record<
  Exclude<SupportedLanguages, 'en'>,
  () => Promise<{ default: LanguageCatalogue }>
> = {
  bg: () => import('#/i18n/bg'),
  cs: () => import('#/i18n/cs'),
  de: () => import('#/i18n/de'),
  es: () => import('#/i18n/es'),
  fi: () => import('#/i18n/fi'),
  fr: () => import('#/i18n/fr'),
  it: () => import('#/i18n/it'),
  nl: () => import('#/i18n/nl'),
  pl: () => import('#/i18n/pl'),
  pt: () => import('#/i18n/pt'),
  tr: () => import('#/i18n/tr'),
};
