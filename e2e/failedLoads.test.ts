import type { LoggedRequest } from '../sandbox/control/LoggedRequest';
import { App, expect, test } from './support/app';
import { withCamera } from './support/camera';
import { isChange } from './support/misfortune';
import { removeWhatPhonesLack } from './support/phoneEngine';
import { take, walks } from './support/walks';

test.use(withCamera);

/** Amounts of money on the screen in front, each with the word before it. */
async function figuresOn({ page }: App): Promise<string[]> {
  let text = '';
  const isStill = async () => text === (text = await page.locator('body').ariaSnapshot());
  await expect.poll(isStill, { intervals: [300] }).toBe(true);
  return [...new Set(text.match(/\S* -?[£€$]\d[\d,]*\.\d\d/g))].sort();
}

/** Behind the gates each load fails once. */
function failOnce() {
  const failed = new Set<string>();
  return ({ method, path, ...call }: LoggedRequest) => {
    const isLoad = /^\/platform\/(?!user$|user-accounts|app-config|live|files)/.test(path);
    const kind = `${method} ${path}`;
    if (!isLoad || isChange({ method, path, ...call }) || failed.has(kind)) return undefined;
    failed.add(kind);
    return { status: 500 };
  };
}

async function tryAgain(app: App) {
  const { page } = app;
  const retry = page
    .getByRole('button', { name: /Try again$/ })
    .and(page.locator(':not([inert] *)'));
  for (let count = 0; (await retry.count()) && count < 5; count++) {
    // Meanwhile the app may have tried by itself.
    await retry
      .first()
      .click({ timeout: 2000 })
      .catch(() => undefined);
    await app.settled();
  }
}

async function networkReturns(app: App) {
  app.sandbox.device.change({ online: false });
  app.sandbox.device.change({ online: true });
  await app.settled();
}

/** What opens by itself does so later here, above figures that the walk never sees. */
const opensByItself = /confirms|Apple Wallet/;

for (const [who, screens] of Object.entries(walks)) {
  if (opensByItself.test(who)) continue;
  test(`${who} sees no wrong figure where loads have failed once`, async ({
    app,
    browser,
    page,
    sandbox,
  }) => {
    test.setTimeout(240_000);
    page.setDefaultTimeout(20_000);
    const steps = screens.flatMap(([screen, ...way]) => way.map((step) => ({ screen, step })));
    const right: string[][] = [];
    for (const { step } of steps) {
      await take(step, app);
      await app.settled();
      right.push(await figuresOn(app));
    }
    await page.close();
    if (!right.flat().length) return;
    sandbox.reset();

    const context = await browser.newContext({ baseURL: sandbox.url });
    await context.addInitScript(removeWhatPhonesLack);
    context.setDefaultTimeout(10_000);
    const unlucky = new App(await context.newPage(), sandbox);
    sandbox.faults.chance = failOnce();
    for (const [index, { screen, step }] of steps.entries()) {
      const known = right.slice(0, index + 1).flat();
      const isRight = async () => {
        const figures = await figuresOn(unlucky);
        expect(
          figures.filter((it) => !known.includes(it)),
          screen,
        ).toEqual([]);
        return String(figures) === String(right[index]);
      };
      await take(step, unlucky).catch(async () => {
        await networkReturns(unlucky);
        await take(step, unlucky);
      });
      await unlucky.settled();
      await isRight();
      await tryAgain(unlucky);
      // What was lacking may lead to what is lacking next.
      for (let count = 0; !(await isRight()) && count < 3; count++) {
        await networkReturns(unlucky);
      }
      // A screen that couldn't open has closed again.
      if (typeof step !== 'function' && !(await isRight())) await take(step, unlucky);
      await expect.poll(isRight, screen).toBe(true);
    }
  });
}
