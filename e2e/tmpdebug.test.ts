import { test } from './support/app';
test('dbg', async ({ app, page, sandbox }) => {
  page.on('console', (m) => m.text().startsWith('Rep') && console.log('C', m.type(), m.text().slice(0, 900)));
  await app.signIn('maya');
  sandbox.requests = [];
  sandbox.faults.add({ path: '/platform/expenses-search', status: 401, times: 1 });
  app.push({ type: 'AwaitingExpenses', accountId: 'halden-uk' });
  await page.waitForTimeout(4000);
  console.log(sandbox.requests.map((r) => r.at.slice(17) + ' ' + r.method + r.path + r.status + ' ' + r.authorization?.slice(-8)).join('\n'));
});
