import { chromium } from '@playwright/test';

import { measureInbox } from './inbox';
import { measureLists } from './lists';
import { measureLongSession } from './longSession';
import { measurePickers } from './pickers';
import { measureStart } from './start';

const [app = '', emptyApp = ''] = process.argv.slice(2);

async function main() {
  const browser = await chromium.launch({ executablePath: process.env.CORVANE_CHROMIUM });
  try {
    const start = await measureStart(browser, app, emptyApp);
    const lists = await measureLists(browser, app);
    const inbox = await measureInbox(browser, app);
    const pickers = await measurePickers(browser, app);
    const longSession = await measureLongSession(browser, app);
    const figures = { ...start, ...lists, ...inbox, ...pickers, ...longSession };
    console.log(JSON.stringify(figures, null, 2));
  } finally {
    await browser.close();
  }
}

main().catch((error: Error) => {
  console.error(error);
  process.exit(1);
});
