import type { Texts } from '#/i18n/translation';

export const general: Texts<'pl', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Aktualna wersja',
  googlePlayStore: 'Play Store',
  noAccounts: 'Nie masz kont',
  noInternet: 'Brak połączenia z Internetem!',
  openInStore: 'Otwórz w {{store}}',
  requiredAppVersion: 'Wymagana wersja',
  unsupportedAppVersion:
    'Nie obsługujemy już Twojej wersji aplikacji. Zaktualizuj do najnowszej wersji, aby nadal korzystać z aplikacji.',
  camera: {
    accessCamera: 'Corvane chce uzyskać dostęp do aparatu',
    documentFound: 'Znaleziono dokument. Czekaj.',
    enableCameraAccess: 'Pozwól na dostęp do aparatu, aby móc robić zdjęcia rachunków.',
    loading: 'Ładowanie aparatu...',
    noPermissions: 'Brak dostępu :(',
    searchingForDocument: 'Szukanie dokumentu...',
  },
};
