import type { Browser } from '@playwright/test';

import { compare } from './figures';
import { serveSignedIn, slowDown } from './pages';

const ROUNDS = 9;

/** The Inbox tab with 2,000 loaded requests, against the same tab with 50. */
export async function measureInbox(browser: Browser, appFiles: string) {
  const long = await openInbox(browser, appFiles, 'manyRequests', 2000);
  const short = await openInbox(browser, appFiles, 'fiftyRequests', 50);

  const switching = { of2000: [] as number[], of50: [] as number[] };
  const scrolling = { of2000: [] as number[], of50: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [name, { page }] of [['of2000', long] as const, ['of50', short] as const]) {
      await page.bringToFront();
      const milliseconds = await page.evaluate(() => bench.switchToTab('Inbox'));
      const longestFrame = await page.evaluate(() => bench.scroll());
      if (round === 0) continue;
      switching[name].push(milliseconds);
      scrolling[name].push(longestFrame);
    }
  }
  await Promise.all([long.close(), short.close()]);
  return {
    switchToInboxMilliseconds: compare(switching, 1.3),
    longestInboxFrameMilliseconds: compare(scrolling, 1.5),
  };
}

async function openInbox(
  browser: Browser,
  appFiles: string,
  scenario: 'manyRequests' | 'fiftyRequests',
  count: number,
) {
  const served = await serveSignedIn(browser, appFiles, scenario);
  const { page } = served;
  let isLoaded = false;
  await page.route('**/user/messages', async (route) => {
    // Each visit asks for the first page anew, which would shorten the list: it stays on its way.
    if (isLoaded) return;
    isLoaded = true;
    const postData = { ...route.request().postDataJSON(), take: count };
    const response = await route.fetch({ postData });
    await route.fulfill({ response, json: { ...(await response.json()), total: 0 } });
  });
  await page.getByRole('tab', { name: 'Inbox' }).click();
  const rowHeight = 68;
  await page.waitForFunction(
    (height) => bench.list && bench.list.scrollHeight > height,
    count * rowHeight,
  );
  await slowDown(page);
  return served;
}
