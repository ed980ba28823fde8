import type { Browser } from '@playwright/test';

import { App } from '../e2e/support/app';
import { staticPage } from '../sandbox/http/page';
import { createSandbox } from '../sandbox/Sandbox';
import type { Scenario } from '../sandbox/state/records';

export async function signedIn(browser: Browser, files: string, scenario: Scenario) {
  const sandbox = await createSandbox({ scenario, page: staticPage(files) });
  const context = await browser.newContext({
    baseURL: sandbox.url,
    viewport: { width: 390, height: 844 },
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
  });
  const page = await context.newPage();
  const app = new App(page, sandbox);
  await app.signIn();
  await app.sessionStored();
  return { sandbox, context, page };
}
