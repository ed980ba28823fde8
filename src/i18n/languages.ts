import i18next, { type ParseKeys, type TFunction } from 'i18next';

import type { ValueOf } from '#/contracts/ValueOf';
import { getPreferredLanguages } from '#/platform/locale';

/** "common:cancel": a text's namespace and its path in the catalogue. */
export type MessageKey = ParseKeys;

export const SupportedLanguages = {
  Bulgarian: 'bg',
  English: 'en',
  Spanish: 'es',
  German: 'de',
  Finnish: 'fi',
  French: 'fr',
  Italian: 'it',
  Dutch: 'nl',
  Turkish: 'tr',
  Portuguese: 'pt',
  Polish: 'pl',
  Czech: 'cs',
} as const;
export type SupportedLanguages = ValueOf<typeof SupportedLanguages>;

export const supportedLanguages = Object.values(SupportedLanguages);

const deviceLanguage = getPreferredLanguages().find(isSupported) ?? SupportedLanguages.English;

/** The language that the device asked for at start-up, whatever the user has chosen since. */
export function getLocale(): SupportedLanguages {
  return deviceLanguage;
}

/** The locale in which the platform formats numbers and dates for a language, by default the app's. */
export function resolveLocale(language = i18next.resolvedLanguage): string {
  if (language === 'us') return 'en-US';
  return isSupported(language) && language !== 'en' ? language : 'en-GB';
}

/** What stores translate with until the app hands them the real `t`. */
export const TFunctionDefault = (() => '') as unknown as TFunction;

function isSupported(language?: string): language is SupportedLanguages {
  return (supportedLanguages as (string | undefined)[]).includes(language);
}
