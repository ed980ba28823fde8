import type { Texts } from '#/i18n/translation';

export const general: Texts<'bg', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Текуща версия',
  googlePlayStore: 'Play Store',
  noAccounts: 'Нямате сметки',
  noInternet: 'Няма връзка с интернет!',
  openInStore: 'Отваряне в {{store}}',
  requiredAppVersion: 'Необходима версия',
  unsupportedAppVersion:
    'Вашата версия на приложението вече не се поддържа. Моля, обновете до най-новата версия, за да продължите да го използвате.',
  camera: {
    accessCamera: '„Corvane“ иска достъп до камерата',
    documentFound: 'Документът е намерен. Дръжте стабилно.',
    enableCameraAccess:
      'Включете достъпа до камерата, за да можете да снимате касовите си бележки.',
    loading: 'Камерата се зарежда...',
    noPermissions: 'Няма разрешения :(',
    searchingForDocument: 'Търси се документ...',
  },
};
