/** @jest-environment node */
import { startApp, until } from '../../../sandbox/startApp';
import i18n from '#/i18n/i18n';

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
