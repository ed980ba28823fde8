import type { Browser, Page } from '@playwright/test';

import { compare } from './figures';
import { serveSignedIn, slowDown } from './pages';

const ROUNDS = 9;

/** The Expenses tab with 5,000 loaded expenses, against the same tab with 50. */
export async function measureLists(browser: Browser, appFiles: string) {
  const long = await openList(browser, appFiles, 'manyExpenses', 5000);
  const short = await openList(browser, appFiles, 'fiftyExpenses', 50);

  const switching = { of5000: [] as number[], of50: [] as number[] };
  const scrolling = { of5000: [] as number[], of50: [] as number[] };
  const opening = { of5000: [] as number[], of50: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [name, { page }] of [['of5000', long] as const, ['of50', short] as const]) {
      await page.bringToFront();
      const milliseconds = await page.evaluate(() => bench.switchToTab('Expenses'));
      const longestFrame = await page.evaluate(() => bench.scroll());
      const opened = await openExpense(page);
      if (round === 0) continue;
      switching[name].push(milliseconds);
      scrolling[name].push(longestFrame);
      opening[name].push(opened);
    }
  }

  const growth = (await long.memory()) - (await short.memory());
  const ofRecords = (await long.memoryOfRecords()) - (await short.memoryOfRecords());
  const rowsDrawnForOneChange = await changeOneExpense(long);
  await Promise.all([long.close(), short.close()]);
  return {
    switchToTabMilliseconds: compare(switching, 1.3),
    longestFrameMilliseconds: compare(scrolling, 1.5),
    openExpenseMilliseconds: compare(opening, 1.5),
    // The records themselves, and each one's place in the list.
    memoryGrowthBytes: compare({ app: [growth], recordsAlone: [ofRecords] }, 1.5),
    rowsDrawnForOneChange,
  };
}

type OpenList = Awaited<ReturnType<typeof openList>>;

async function openList(
  browser: Browser,
  appFiles: string,
  scenario: 'manyExpenses' | 'fiftyExpenses',
  count: number,
) {
  const served = await serveSignedIn(browser, appFiles, scenario);
  const { page } = served;
  let answer = '';
  await page.route('**/expenses-search?*', async (route) => {
    const url = route.request().url().replace('take=20', `take=${count}`);
    const response = await route.fetch({ url });
    answer = await response.text();
    await route.fulfill({ response, body: answer });
  });
  await page.getByRole('tab', { name: 'All' }).click();
  const rowHeight = 68;
  await page.waitForFunction(
    (height) => bench.list && bench.list.scrollHeight > height,
    count * rowHeight,
  );

  const devTools = await slowDown(page);
  const memory = async () => {
    await devTools.send('HeapProfiler.collectGarbage');
    return (await devTools.send('Runtime.getHeapUsage')).usedSize;
  };
  const memoryOfRecords = async () => {
    const before = await memory();
    await page.evaluate((text) => Object.assign(window, { copy: JSON.parse(text) }), answer);
    return (await memory()) - before;
  };
  return { ...served, memory, memoryOfRecords };
}

/** And closes it again. One without a receipt would begin with the camera. */
async function openExpense(page: Page) {
  const row = page.getByRole('button', { name: /Receipt attached/ }).first();
  const milliseconds = await row.evaluate((element) => bench.openExpense(element));
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await row.waitFor();
  return milliseconds;
}

/** On the platform; the list learns of it by loading everything anew. */
async function changeOneExpense({ page, sandbox }: OpenList) {
  const drawn = await page.evaluateHandle(() => bench.followRows());
  const expense = Object.values(sandbox.records.expenses)[0];
  if (!expense) throw new Error('There is no expense to change');
  expense.title = 'Changed on the platform';
  await page.getByRole('button', { name: 'Refresh' }).press('Enter');
  await page.getByText(expense.title).waitFor();
  return (await drawn.jsonValue()).length;
}
