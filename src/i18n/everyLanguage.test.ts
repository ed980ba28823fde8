import { formatDate } from '#/i18n/dates';
import i18n from '#/i18n/i18n';

const evening = new Date(2024, 2, 5, 21, 30);

test.each([
  ['en', 'Mar 05, 2024', 'Mar 05, 2024 09:30 PM', '09:30 PM'],
  ['bg', '05 мар 2024', '05 мар 2024 21:30', '21:30'],
  ['cs', '03 05, 2024', 'bře, 05, 2024 21:30', '21:30'],
  ['de', '05 März 2024', '05 März 2024 21:30', '21:30 Uhr'],
  ['es', '05 mar 2024', '05 mar 2024 21:30', '21:30'],
  ['fi', 'maalis 05, 2024', 'maalis 05, 2024 09:30 PM', '09:30 PM'],
  ['fr', '05 mars 2024', '05 mars 2024 21:30', '21:30'],
  ['it', '05 mar 2024', '05 mar 2024 21:30', '21:30'],
  ['nl', '05 mrt 2024', '05 mrt 2024 21:30', '21:30'],
  ['pl', 'mar 05, 2024', 'mar 05, 2024 09:30 PM', '09:30 PM'],
  ['pt', '05 mar 2024', 'mar 05, 2024 09:30 PM', '09:30 PM'],
  ['tr', '05 Mar 2024', '05 Mar 2024 09:30 PM', '09:30 PM'],
])('dates and times in "%s"', async (language, date, dateTime, time) => {
  const t = await i18n.changeLanguage(language);
  const patterns = [
    t('common:time.dateFormat'),
    t('common:time.dateTimeFormat'),
    t('common:time.timeFormat'),
  ];
  expect(patterns.map((pattern) => formatDate(evening, pattern))).toEqual([date, dateTime, time]);
});

test.each([
  ['en', '0 late card expenses', 'One late card expense', '3 late card expenses'],
  [
    'bg',
    '0 закъснели разхода с карта',
    'Един закъснял разход с карта',
    '3 закъснели разхода с карта',
  ],
  ['cs', '0 opožděných nákladů', 'Jeden opožděný náklad', '3 opožděné náklady'],
  [
    'de',
    '0 verspätete Kartenausgaben',
    'Eine verspätete Kartenausgabe',
    '3 verspätete Kartenausgaben',
  ],
  [
    'es',
    '0 gastos de la tarjeta atrasados',
    'Un gasto de la tarjeta atrasado',
    '3 gastos de la tarjeta atrasados',
  ],
  ['fi', '0 myöhäistä korttikulua', 'Yksi myöhäinen korttikulu', '3 myöhäistä korttikulua'],
  [
    'fr',
    'Une dépense en retard sur une carte',
    'Une dépense en retard sur une carte',
    '3 dépenses en retard sur une carte',
  ],
  [
    'it',
    '0 spese della carta in ritardo',
    'Una spesa della carta in ritardo',
    '3 spese della carta in ritardo',
  ],
  ['nl', '0 late kaartonkosten', 'Eèn late kaartonkostenpost', '3 late kaartonkosten'],
  [
    'pl',
    '0 opóźnionych wydatków z karty',
    'Jeden opóźniony wydatek z karty',
    '3 opóźnione wydatki z karty',
  ],
  [
    'pt',
    'Uma despesa de cartão em atraso',
    'Uma despesa de cartão em atraso',
    '3 despesas de cartão em atraso',
  ],
  ['tr', '0 gecikmiş kart harcaması', 'Bir gecikmiş kart harcaması', '3 gecikmiş kart harcaması'],
])('plural forms in "%s"', async (language, none, one, few) => {
  const t = await i18n.changeLanguage(language);
  const texts = [0, 1, 3].map((count) => t('cards:autoBlocking.lateExpenseCount', { count }));
  expect(texts).toEqual([none, one, few]);
});
