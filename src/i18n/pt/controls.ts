import type { Texts } from '#/i18n/translation';

export const controls: Texts<'pt', 'controls'> = {
  confirm: 'Confirmar',
  hidePassword: 'Ocultar palavra-passe',
  offline: 'Está offline',
  offlineExplanation: 'Será carregado automaticamente assim que voltar a estar online.',
  receiptAttached: 'Recibo anexado',
  receiptMissing: 'Recibo em falta',
  refresh: 'Atualizar',
  showPassword: 'Mostrar palavra-passe',
  somethingWentWrong: 'Algo correu mal',
  somethingWentWrongExplanation: 'Não foi possível carregar. Tente novamente.',
  tryAgain: 'Tentar novamente',
};
