import type { MessageKey } from '#/i18n/languages';

const mockPreferredLanguages = jest.fn<string[], []>();
jest.mock('#/platform/locale', () => ({ getPreferredLanguages: () => mockPreferredLanguages() }));
jest.mock('#/i18n/catalogues', () => ({
  catalogues: {
    pl: async () => {
      await import('dayjs/locale/pl');
      return {
        default: {
          expenses: { expense_one: 'Wydatek', expense_few: 'Wydatki', expense_many: 'Wydatków' },
          countries: { ES: 'Hiszpania' },
          auth: { loginAttempt: 'Próba logowania: {{email}}' },
        },
      };
    },
  },
}));

/** Loads a fresh i18n instance, as if the app started on a device with these languages. */
async function start(...languages: string[]) {
  jest.resetModules();
  mockPreferredLanguages.mockReturnValue(languages);
  const { default: i18n, i18nReady } = await import('#/i18n/i18n');
  await i18nReady;
  return { i18n, ...(await import('#/i18n/languages')), ...(await import('#/i18n/dates')) };
}

test.each([
  [['de', 'en'], 'de'],
  [['ja', 'cs', 'en'], 'cs'],
  [['ja'], 'en'],
  [[], 'en'],
])('a device that prefers %j starts in "%s"', async (languages, expected) => {
  const { getLocale } = await start(...languages);
  expect(getLocale()).toBe(expected);
});

test('a chosen language loads with its plurals and dates, and English fills the gaps', async () => {
  const { i18n, getLocale, resolveLocale, formatDate } = await start('en');
  expect([resolveLocale(), resolveLocale('us'), resolveLocale('pl')]).toEqual([
    'en-GB',
    'en-US',
    'pl',
  ]);

  await i18n.changeLanguage('pl');

  expect(i18n.resolvedLanguage).toBe('pl');
  expect(getLocale()).toBe('en');
  expect(resolveLocale()).toBe('pl');
  expect(formatDate('2024-01-05', 'D MMMM')).toBe('5 stycznia');
  expect([1, 2, 100].map((count) => i18n.t('expenses:expense', { count }))).toEqual([
    'Wydatek',
    'Wydatki',
    'Wydatków',
  ]);
  expect(i18n.t('countries:ES')).toBe('Hiszpania');
  expect(i18n.t('purchaseOrders:receiptNote')).toBe('Receipt Note');
  expect(i18n.t('cards:autoBlocking.lateExpenseCount', { count: 1 })).toBe('One late card expense');
});

test('values are filled in as they are, and unknown keys read as words', async () => {
  const { i18n } = await start('en');
  const name = '<b>$1 & $& $t(common:cancel) {{count}}';
  expect(i18n.t('requests:returnedTitle', { name })).toBe(`Returned by ${name}`);
  expect(i18n.t('expenses:mileage.numberOfStops', { count: 1 })).toBe('1 stops');
  expect(i18n.t('cards:autoBlocking.lateExpenseCount', { count: 0 })).toBe('0 late card expenses');
  expect(i18n.t('common:more' as MessageKey)).toBe('more');
  expect(i18n.t('expenses:perDiem.brunch', 'brunch')).toBe('brunch');
});

test('tagged texts are split before their values are filled in', async () => {
  const { i18n } = await start('en');
  const { getTextParts } = await import('#/i18n/taggedText');
  const email = '<0>a&b</0>@$1.com';
  expect(getTextParts(i18n.t, 'auth:loginAttempt', { email })).toEqual([
    { text: 'You tried to log in with ' },
    { text: email, tag: 0 },
  ]);
  await i18n.changeLanguage('pl');
  expect(getTextParts(i18n.t, 'auth:loginAttempt', { email })).toEqual([
    { text: `Próba logowania: ${email}` },
  ]);
});
