/** @jest-environment node */
import { when } from 'mobx';

import { startApp } from '../../../sandbox/startApp';

test('values that were asked for in vain come with the next load of the fields', async () => {
  const { stores, sandbox } = await startApp('maya');
  const { customFieldStore: store } = stores;
  await when(() => store.isLoaded);
  const [id = ''] = store.customFieldsMap.keys();
  sandbox.faults.add({ path: '/platform/custom-fields/*', status: 500, times: 1 });
  await expect(store.loadCustomFieldValues(id)).rejects.toThrow('500');
  expect(store.haveValuesFailed(id)).toBe(true);
  await store.loadCustomFields(true);
  await when(() => store.customFieldsMap.get(id)?.withValues === true);
});
