import type { Browser, BrowserContext } from '@playwright/test';

import { compare } from './figures';
import { serve, serveSignedIn, slowDown } from './pages';

const ROUNDS = 11;

/** From the address to the first expense, with a session at hand, against an app that is empty. */
export async function measureStart(browser: Browser, appFiles: string, emptyAppFiles: string) {
  const app = await serveSignedIn(browser, appFiles, 'manyExpenses');
  const emptyApp = await serve(browser, emptyAppFiles);

  const milliseconds = { app: [] as number[], emptyApp: [] as number[] };
  const scriptBytes = { app: [] as number[], emptyApp: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    const starts = {
      app: await start(app.context, 'Coastline Coffee'),
      emptyApp: await start(emptyApp.context, 'Nothing here'),
    };
    if (round === 0) continue;
    for (const name of ['app', 'emptyApp'] as const) {
      milliseconds[name].push(starts[name].milliseconds);
      scriptBytes[name].push(starts[name].scriptBytes);
    }
  }
  await Promise.all([app.close(), emptyApp.close()]);
  return {
    startMilliseconds: compare(milliseconds, 1.5),
    startScriptBytes: compare(scriptBytes, 1.5),
  };
}

async function start(context: BrowserContext, text: string) {
  const page = await context.newPage();
  await slowDown(page);
  await page.goto('/', { waitUntil: 'commit' });
  const figures = await page.evaluate((awaited) => bench.painted(awaited), text);
  await page.close();
  return figures;
}
