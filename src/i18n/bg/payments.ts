import type { Texts } from '#/i18n/translation';

export const payments: Texts<'bg', 'payments'> = {
  accountNumber: 'Номер на сметка',
  approve: 'Потвърждаване',
  authorize_one: 'Потвърждаване на плащане',
  authorize_other: 'Потвърждаване на {{count}} плащания',
  decline: 'Отхвърляне',
  error: 'Възникна грешка със заявката. Опитайте отново по-късно или се свържете с администратор.',
  iban: 'IBAN',
  noLongerWaiting:
    'Това вече не очаква решението ви. Възможно е вече да е решено или срокът да е изтекъл.',
  overview: 'Преглед на плащането',
  paymentsCount: '{{count}} в {{currency}}',
  reference: 'Основание',
  sortCode: 'Сорт код',
};
