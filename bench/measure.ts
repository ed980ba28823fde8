import { chromium } from '@playwright/test';

import { measureCards } from './cards';
import { measureInbox } from './inbox';
import { measureLists } from './lists';
import { measureLongSession } from './longSession';
import { measurePickers } from './pickers';
import { measureStart, measureWaits } from './start';

const [app = '', emptyApp = ''] = process.argv.slice(2);

const launch = (...args: string[]) =>
  chromium.launch({ executablePath: process.env.CORVANE_CHROMIUM, args });

async function main() {
  const browser = await launch();
  // As phones run the app. Code compiled here would also grow with use, and hide what is left behind.
  const interpreter = await launch('--js-flags=--jitless');
  try {
    const start = await measureStart(interpreter, app, emptyApp);
    const waits = await measureWaits(browser, app);
    const lists = await measureLists(browser, app);
    const inbox = await measureInbox(browser, app);
    const cards = await measureCards(browser, app);
    const pickers = await measurePickers(browser, app);
    const longSession = await measureLongSession(interpreter, app);
    const figures = {
      ...start,
      ...waits,
      ...lists,
      ...inbox,
      ...cards,
      ...pickers,
      ...longSession,
    };
    console.log(JSON.stringify(figures, null, 2));
  } finally {
    await Promise.all([browser.close(), interpreter.close()]);
  }
}

main().catch((error: Error) => {
  console.error(error);
  process.exit(1);
});
