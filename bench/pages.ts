import type { Browser, Page } from '@playwright/test';

import { App } from '../e2e/support/app';
import { staticPage } from '../sandbox/http/page';
import { createSandbox } from '../sandbox/Sandbox';
import type { Scenario } from '../sandbox/state/records';

type Tab = 'Expenses' | 'Cards' | 'Inbox';

/** What page.js offers. */
declare global {
  const bench: {
    shown(text: string): Promise<number>;
    list: Element | null;
    switchToTab(tab: Tab, other?: Tab): Promise<number>;
    scroll(): Promise<number>;
    openExpense(row: Element): Promise<number>;
    followRows(): string[];
    open(button: string, text: string): Promise<number>;
  };
}

/** Exported files in a browser profile of their own, on a platform of their own. */
export async function serve(browser: Browser, files: string, scenario?: Scenario) {
  const sandbox = await createSandbox({ scenario, page: staticPage(files) });
  const context = await browser.newContext({
    baseURL: sandbox.url,
    viewport: { width: 390, height: 844 },
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
  });
  await context.addInitScript({ path: 'bench/page.js' });
  // A page that has failed would be waited for in vain.
  context.on('weberror', (failure) => {
    throw failure.error();
  });
  const close = async () => {
    await context.close();
    await sandbox.close();
  };
  return { context, sandbox, close };
}

export async function serveSignedIn(browser: Browser, files: string, scenario: Scenario) {
  const served = await serve(browser, files, scenario);
  const page = await served.context.newPage();
  const app = new App(page, served.sandbox);
  await app.signIn();
  await app.sessionStored();
  return { ...served, page };
}

/** A page on a processor four times slower, as a phone's is. */
export async function slowDown(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devTools;
}
