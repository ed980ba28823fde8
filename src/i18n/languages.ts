import i18next, { type ParseKeys, type TFunction } from 'i18next';

import type { Language } from '#/contracts/general/languages';
import type { ValueOf } from '#/contracts/ValueOf';
import { getPreferredLanguages } from '#/platform/locale';

/** A translation key made of a namespace and a path, such as "common:cancel". */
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
} as const satisfies Record<string, Language>;
export type SupportedLanguages = ValueOf<typeof SupportedLanguages>;

export const supportedLanguages = Object.values(SupportedLanguages);

const deviceLanguage = getPreferredLanguages().find(isSupported) ?? SupportedLanguages.English;

/** Returns the device language detected at startup, ignoring any choice the user made since. */
export function getLocale(): SupportedLanguages {
  return deviceLanguage;
}

/**
 * Returns the name by which `Intl` knows a language of the app, by default the current one. English
 * is written as in Britain, except for "us", which asks for American English.
 */
export function resolveLocale(language = i18next.resolvedLanguage): string {
  if (language === 'us') return 'en-US';
  return isSupported(language) && language !== 'en' ? language : 'en-GB';
}

/** A placeholder that stores use until the app gives them the real `t` function. */
export const TFunctionDefault = (() => '') as unknown as TFunction;

function isSupported(language?: string): language is SupportedLanguages {
  return (supportedLanguages as (string | undefined)[]).includes(language);
}
