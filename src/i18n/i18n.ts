import '#/i18n/polyfills';
import '#/i18n/zonedDateText';

import i18next, { type BackendModule } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { catalogues } from '#/i18n/catalogues';
import dayjs from '#/i18n/dayjs';
import en from '#/i18n/en';
import { getLocale, resolveLocale, supportedLanguages } from '#/i18n/languages';

export const defaultNS = 'common';

const catalogueLoader: BackendModule = {
  type: 'backend',
  init() {},
  read(language, namespace, done) {
    if (!(language in catalogues)) return done(null, {});
    const load = catalogues[language as keyof typeof catalogues];
    const retry = true;
    load().then(
      ({ default: catalogue }) => done(null, catalogue[namespace] ?? {}),
      (error) => done(error, retry),
    );
  },
};

// This listener is registered before the screens' listeners, so they re-render with dates in the
// new language.
i18next.on('languageChanged', () => {
  dayjs.locale(i18next.resolvedLanguage ?? 'en');
});

/** Resolves once the initial language has loaded. Until then, texts fall back to English. */
export const i18nReady = i18next
  .use(catalogueLoader)
  .use(initReactI18next)
  .init({
    lng: getLocale(),
    fallbackLng: 'en',
    supportedLngs: supportedLanguages,
    resources: { en },
    partialBundledLanguages: true,
    ns: Object.keys(en),
    defaultNS,
    nsSeparator: ':',
    interpolation: { escapeValue: false },
    react: { useSuspense: false },
    parseMissingKeyHandler: (key, defaultText?: string) => defaultText ?? lastWordsOf(key),
    showSupportNotice: false,
  });

function lastWordsOf(key: string) {
  return key.slice(key.lastIndexOf('.') + 1).replaceAll('_', ' ');
}

export default Object.assign(i18next, { resolveLocale });
