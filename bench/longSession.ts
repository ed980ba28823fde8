import type { Browser } from '@playwright/test';

import { App } from '../e2e/support/app';
import { compare } from './figures';
import { serve } from './pages';

const SCREENS = 200;
const REBUILDS = 10;

/** What a long day leaves behind in memory: many screens, and sessions that the platform rejects. */
export async function measureLongSession(browser: Browser, appFiles: string) {
  const { context, sandbox, close } = await serve(browser, appFiles);
  const page = await context.newPage();
  const app = new App(page, sandbox);
  const devTools = await context.newCDPSession(page);
  const usedMemory = async () => {
    await app.settled();
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Runtime.getHeapUsage')).usedSize;
  };

  const visitScreens = async () => {
    const expense = page.getByRole('button', { name: /^Category/ });
    await page.getByRole('button', { name: /Clifton Press/ }).click();
    await expense.waitFor();
    await page.goBack();
    await expense.waitFor({ state: 'detached' });

    const settings = page.getByRole('heading', { name: 'Maya Lindqvist' });
    await app.button('Maya Lindqvist').click();
    await settings.waitFor();
    await page.goBack();
    await settings.waitFor({ state: 'detached' });
    return 2;
  };
  const rejectSession = async () => {
    sandbox.faults.add({ path: '/platform/expenses-search', status: 401, times: 1 });
    app.push({ type: 'AwaitingExpenses', accountId: 'halden-uk' });
    await app.signIn();
  };

  await app.signIn();
  // What the first ones load is there to stay.
  for (let visited = 0; visited < 20;) visited += await visitScreens();
  await rejectSession();
  const atFirst = await usedMemory();
  for (let visited = 0; visited < SCREENS;) visited += await visitScreens();
  const afterScreens = await usedMemory();
  for (let rebuild = 0; rebuild < REBUILDS; rebuild++) await rejectSession();
  const afterRebuilds = await usedMemory();
  await close();
  return {
    memoryAfterScreensBytes: compare({ after: [afterScreens], atFirst: [atFirst] }, 1.1),
    memoryAfterRebuildsBytes: compare({ after: [afterRebuilds], atFirst: [atFirst] }, 1.1),
  };
}
