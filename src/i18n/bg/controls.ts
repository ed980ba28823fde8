import type { Texts } from '#/i18n/translation';

export const controls: Texts<'bg', 'controls'> = {
  confirm: 'Потвърждаване',
  hidePassword: 'Скриване на паролата',
  offline: 'Няма връзка с интернет',
  offlineExplanation: 'Ще се зареди само, щом отново сте онлайн.',
  receiptAttached: 'Има касова бележка',
  receiptMissing: 'Липсва касова бележка',
  refresh: 'Обновяване',
  showPassword: 'Показване на паролата',
  somethingWentWrong: 'Нещо се обърка',
  somethingWentWrongExplanation: 'Не успяхме да заредим това. Моля, опитайте отново.',
  tryAgain: 'Нов опит',
};
