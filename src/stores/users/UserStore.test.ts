/** @jest-environment node */
import { startApp, until } from '../../../sandbox/startApp';
import i18n from '#/i18n/i18n';
import { LanguageScreenStore } from '#/screens/settings/language/LanguageScreenStore';

test('a language that one user chose does not come over the next one', async () => {
  const app = await startApp('maya');
  const { userStore } = app.stores;
  const path = '/platform/users/maya';
  app.sandbox.faults.add({ method: 'PATCH', path, status: 200, delayMs: 300, times: 1 });
  const choice = userStore.updateUserLanguage('de');
  await until(() => app.calls('PATCH', '/users/maya').length === 1);
  await userStore.signOut();
  await app.signIn('oliver');
  await choice;
  expect(userStore.user?.language).toBe('en');
  expect(i18n.language).toMatch(/^en/);
});

test('of two languages chosen in a row the last one counts, though the first is slow', async () => {
  const app = await startApp('maya');
  const { userStore } = app.stores;
  const path = '/platform/users/maya';
  app.sandbox.faults.add({ method: 'PATCH', path, delayMs: 300, times: 1 });
  const screen = new LanguageScreenStore(userStore);
  await Promise.all([screen.selectLanguage('de'), screen.selectLanguage('fr')]);
  expect(app.sandbox.records.people.maya?.language).toBe('fr');
  expect([userStore.user?.language, screen.savingLanguage]).toEqual(['fr', undefined]);
});
