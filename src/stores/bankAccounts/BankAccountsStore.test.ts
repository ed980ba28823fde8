/** @jest-environment node */
import { AppState } from 'react-native';

import { startApp, until } from '../../../sandbox/startApp';

test('details that could not be loaded are asked for again, and only then of the user', async () => {
  const app = await startApp();
  const path = '/platform/users/*/bank-details';
  app.sandbox.faults.add({ method: 'GET', path, status: 500, times: 1 });
  await app.signIn('oliver');
  const { bankAccountsStore } = app.stores;
  await until(() => app.calls('GET', '/users/oliver/bank-details')[0]?.status === 500);
  expect(bankAccountsStore.shouldDisplayAddBankDetailsScreen).toBe(false);

  await until(() => {
    returnToApp();
    return bankAccountsStore.shouldDisplayAddBankDetailsScreen;
  });
  expect(app.calls('GET', '/users/oliver/bank-details')).toHaveLength(2);
});

function returnToApp() {
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('active');
}
