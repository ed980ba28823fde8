import type { Texts } from '#/i18n/translation';

export const payments: Texts<'bg', 'payments'> = {
  accountNumber: 'Номер на сметка',
  approve: 'Потвърждаване',
  authorize_one: 'Потвърждаване на плащане',
  authorize_other: 'Потвърждаване на {{count}} плащания',
  decline: 'Отхвърляне',
  error: 'Възникна грешка със заявката. Опитайте отново по-късно или се свържете с администратор.',
  iban: 'IBAN',
  overview: 'Преглед на плащането',
  paymentsCount: '{{count}} в {{currency}}',
  reference: 'Основание',
  sortCode: 'Сорт код',
};
