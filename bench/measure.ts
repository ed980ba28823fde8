import { chromium } from '@playwright/test';

import { measureInbox } from './inbox';
import { measureLists } from './lists';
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
    console.log(JSON.stringify({ ...start, ...lists, ...inbox, ...pickers }, null, 2));
  } finally {
    await browser.close();
  }
}

main().catch((error: Error) => {
  console.error(error);
  process.exit(1);
});
