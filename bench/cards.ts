import type { Browser } from '@playwright/test';

import { App } from '../e2e/support/app';
import { openCards } from '../e2e/support/cards';
import { newCard } from '../sandbox/state/cards';
import { compare } from './figures';
import { serve, slowDown } from './pages';

const ROUNDS = 9;

/** The Cards tab of somebody with 50 cards, against the same tab with 5. */
export async function measureCards(browser: Browser, appFiles: string) {
  const many = await openTab(browser, appFiles, 50);
  const few = await openTab(browser, appFiles, 5);

  const switching = { of50: [] as number[], of5: [] as number[] };
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [name, { page }] of [['of50', many] as const, ['of5', few] as const]) {
      await page.bringToFront();
      const milliseconds = await page.evaluate(() => bench.switchToTab('Cards', 'Expenses'));
      if (round > 0) switching[name].push(milliseconds);
    }
  }
  await Promise.all([many.close(), few.close()]);
  return { switchToCardsMilliseconds: compare(switching, 1.5) };
}

async function openTab(browser: Browser, appFiles: string, count: number) {
  const served = await serve(browser, appFiles);
  const { records } = served.sandbox;
  const cards = Array.from({ length: count }, (_, index) =>
    newCard({
      id: `card-${index}`,
      accountId: 'halden-uk',
      userId: 'maya',
      embossName: 'MAYA LINDQVIST',
      balanceId: 'uk-gbp',
      secret: { number: '4111 2222 3333 4444', validUntil: '09/29', securityCode: '123' },
    }),
  );
  records.cards = Object.fromEntries(cards.map((card) => [card.id, card]));
  const page = await served.context.newPage();
  await openCards(new App(page, served.sandbox), 'maya');
  await slowDown(page);
  return { ...served, page };
}
