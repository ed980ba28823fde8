import type { Browser, BrowserContext } from '@playwright/test';

import { compare, median } from './figures';
import { serve, serveSignedIn } from './pages';

const ROUNDS = 11;
const ANSWER_MS = 100;

/**
 * How long the app works from its first line until the first expense is there, with a session at hand,
 * against an app that is empty.
 */
export async function measureStart(interpreter: Browser, appFiles: string, emptyAppFiles: string) {
  const app = await serveSignedIn(interpreter, appFiles, 'manyExpenses');
  const emptyApp = await serve(interpreter, emptyAppFiles);

  const milliseconds = { app: [] as number[], emptyApp: [] as number[] };
  const modules = { app: [] as number[], emptyApp: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    const starts = {
      app: await start(app.context, 'Coastline Coffee'),
      emptyApp: await start(emptyApp.context, 'Nothing here'),
    };
    if (round === 0) continue;
    for (const name of ['app', 'emptyApp'] as const) {
      milliseconds[name].push(starts[name].milliseconds);
      modules[name].push(starts[name].modules);
    }
  }
  await Promise.all([app.close(), emptyApp.close()]);
  return {
    startWorkMilliseconds: compare(milliseconds, 1.5),
    startModules: compare(modules),
  };
}

/** How long the first expense takes when each answer does, and how many were waited for in a row. */
export async function measureWaits(browser: Browser, appFiles: string) {
  const { context, sandbox, page, close } = await serveSignedIn(browser, appFiles, 'manyExpenses');
  // It listens to streams, and a browser has only six connections to each server.
  await page.close();
  const milliseconds = { slow: [] as number[], immediate: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    sandbox.faults.chance = () => ({ delayMs: ANSWER_MS });
    milliseconds.slow.push(await timeUntil(context, 'Coastline Coffee'));
    sandbox.faults.clear();
    milliseconds.immediate.push(await timeUntil(context, 'Coastline Coffee'));
  }
  await close();
  const { slow, immediate } = milliseconds;
  const waits = slow.map((value, round) => (value - (immediate[round] ?? NaN)) / ANSWER_MS);
  return {
    firstExpenseMilliseconds: Math.round(median(slow)),
    answersInARow: { count: Number(median(waits).toFixed(1)), atMost: 3 },
  };
}

async function timeUntil(context: BrowserContext, text: string) {
  const page = await context.newPage();
  await page.goto('/', { waitUntil: 'commit' });
  await page.evaluate((awaited) => bench.shown(awaited), text);
  const time = await page.evaluate(() => {
    const [begun, shown] = ['begun', 'shown'].map((it) => performance.getEntriesByName(it)[0]);
    return (shown?.startTime ?? NaN) - (begun?.startTime ?? NaN);
  });
  await page.close();
  return time;
}

async function start(context: BrowserContext, text: string) {
  const browser = context.browser();
  if (!browser) throw new Error('The browser is gone');
  const page = await context.newPage();
  await browser.startTracing(page, { categories: ['blink.user_timing'] });
  await page.goto('/', { waitUntil: 'commit' });
  const modules = await page.evaluate((awaited) => bench.shown(awaited), text);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as Trace;
  await page.close();
  const workUntil = (mark: string) => traceEvents.findLast(({ name }) => name === mark)?.tts ?? NaN;
  return { milliseconds: (workUntil('shown') - workUntil('begun')) / 1000, modules };
}

interface Trace {
  /** `tts` counts the microseconds that the page has worked, however busy the machine is. */
  traceEvents: { name: string; tts?: number }[];
}
