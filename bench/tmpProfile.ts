import { writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { serve, serveSignedIn, slowDown } from './pages';

const [, , which = 'app', rounds = '5'] = process.argv;
async function main() {
  const browser = await chromium.launch({ executablePath: process.env.CORVANE_CHROMIUM });
  const served = which === 'app'
    ? await serveSignedIn(browser, '.cache/bench/app', 'manyExpenses')
    : await serve(browser, '.cache/bench/emptyApp');
  const text = which === 'app' ? 'Coastline Coffee' : 'Nothing here';
  const times: number[] = [];
  for (let i = 0; i <= Number(rounds); i++) {
    const page = await served.context.newPage();
    const cdp = await slowDown(page);
    const profiled = i === Number(rounds);
    if (profiled) {
      await cdp.send('Profiler.enable');
      await cdp.send('Profiler.setSamplingInterval', { interval: 200 });
      await cdp.send('Profiler.start');
    }
    await page.goto('/', { waitUntil: 'commit' });
    const figures = await page.evaluate((awaited) => bench.painted(awaited), text);
    if (profiled) {
      const { profile } = await cdp.send('Profiler.stop');
      writeFileSync(`/tmp/${which}.cpuprofile`, JSON.stringify(profile));
    } else times.push(Math.round(figures.milliseconds));
    await page.close();
  }
  console.log(which, times.slice(1).sort((a, b) => a - b).join(' '));
  await served.close();
  await browser.close();
}
main();
