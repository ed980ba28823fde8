import type { Texts } from '#/i18n/translation';

export const controls: Texts<'tr', 'controls'> = {
  confirm: 'Onayla',
  hidePassword: 'Şifreyi gizle',
  offline: 'Çevrimdışısınız',
  offlineExplanation: 'Yeniden çevrimiçi olduğunuzda kendiliğinden yüklenecek.',
  receiptAttached: 'Makbuz ekli',
  receiptMissing: 'Makbuz eksik',
  refresh: 'Yenile',
  showPassword: 'Şifreyi göster',
  somethingWentWrong: 'Bir sorun oluştu',
  somethingWentWrongExplanation: 'Bunu yükleyemedik. Lütfen tekrar deneyin.',
  tryAgain: 'Tekrar dene',
};
