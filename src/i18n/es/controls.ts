import type { Texts } from '#/i18n/translation';

export const controls: Texts<'es', 'controls'> = {
  confirm: 'Confirmar',
  hidePassword: 'Ocultar contraseña',
  offline: 'No tienes conexión',
  offlineExplanation: 'Se cargará automáticamente en cuanto vuelvas a tener conexión.',
  receiptAttached: 'Recibo adjunto',
  receiptMissing: 'Falta el recibo',
  refresh: 'Actualizar',
  showPassword: 'Mostrar contraseña',
  somethingWentWrong: 'Algo ha salido mal',
  somethingWentWrongExplanation: 'No hemos podido cargarlo. Inténtalo de nuevo.',
  tryAgain: 'Reintentar',
};
