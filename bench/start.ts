import type { Browser, BrowserContext } from '@playwright/test';

import { signedIn } from './signedIn';
import { staticPage } from '../sandbox/http/page';
import { createSandbox } from '../sandbox/Sandbox';
import { compare } from './figures';
import { slowDown } from './slowDown';

const ROUNDS = 9;

interface Start {
  milliseconds: number;
  scriptBytes: number;
}

declare global {
  interface Window {
    started: Promise<Start>;
  }
}

/** From the address to the first expense, with a session at hand, against an app that is empty. */
export async function measureStart(browser: Browser, appFiles: string, emptyFiles: string) {
  const { context: app, sandbox } = await signedIn(browser, appFiles, 'manyExpenses');
  const empty = await createSandbox({ page: staticPage(emptyFiles) });
  const emptyApp = await browser.newContext({ baseURL: empty.url });
  const starts: { app: Start; emptyApp: Start }[] = [];
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    const each = {
      app: await start(app, 'Avon Cabs'),
      emptyApp: await start(emptyApp, 'Nothing here'),
    };
    if (round > 0) starts.push(each);
  }
  await Promise.all([app.close(), emptyApp.close(), sandbox.close(), empty.close()]);
  const compareBy = (key: keyof Start) =>
    compare(
      { app: starts.map((it) => it.app[key]), emptyApp: starts.map((it) => it.emptyApp[key]) },
      1.5,
    );
  return { start: compareBy('milliseconds'), scriptBytes: compareBy('scriptBytes') };
}

async function start(context: BrowserContext, text: string): Promise<Start> {
  const page = await context.newPage();
  await slowDown(page);
  await page.addInitScript(watchFor, text);
  await page.goto('/', { waitUntil: 'commit' });
  const result = await page.evaluate(() => window.started);
  await page.close();
  return result;
}

/** Runs in the page, before the app. */
function watchFor(text: string) {
  window.started = new Promise((resolve) => {
    const observer = new MutationObserver((changes) => {
      const isThere = changes.some(({ addedNodes }) =>
        [...addedNodes].some((node) => node.textContent?.includes(text)),
      );
      if (!isThere) return;
      observer.disconnect();
      requestAnimationFrame(() =>
        setTimeout(() => {
          const milliseconds = performance.now();
          const scripts = performance
            .getEntriesByType('resource')
            .filter(({ name }) => name.endsWith('.js')) as PerformanceResourceTiming[];
          const scriptBytes = scripts.reduce((sum, it) => sum + it.decodedBodySize, 0);
          resolve({ milliseconds, scriptBytes });
        }),
      );
    });
    observer.observe(document, { childList: true, subtree: true });
  });
}
