import type { Texts } from '#/i18n/translation';

export const general: Texts<'fi', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Nykyinen versio',
  googlePlayStore: 'Play Store',
  noAccounts: 'Sinulla ei ole tilejä',
  noInternet: 'Ei internet-yhteyttä',
  openInStore: 'Avaa kohteessa {{store}}',
  requiredAppVersion: 'Vaadittu versio',
  unsupportedAppVersion:
    'Voi ei, sovelluksen versiota ei enää tueta. Päivitä uusimpaan versioon jatkaaksesi sovelluksen käyttämistä.',
  camera: {
    accessCamera: '"Corvane" haluaa käyttää kameraa',
    documentFound: 'Asiakirja löytyi. Pidä vakaana.',
    enableCameraAccess: 'Salli kameran käyttöoikeus, jotta voit ottaa kuvia kuiteistasi.',
    loading: 'Ladataan kameraa...',
    noPermissions: 'Ei käyttöoikeutta :(',
    searchingForDocument: 'Etsitään asiakirjaa...',
  },
};
