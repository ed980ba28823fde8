import type { LoggedRequest } from '../sandbox/control/LoggedRequest';
import { App, expect, test } from './support/app';
import { withCamera } from './support/camera';
import { isChange } from './support/misfortune';
import { removeWhatPhonesLack } from './support/phoneEngine';
import { take, walks } from './support/walks';

test.use(withCamera);

/** Amounts of money, as they stand on the screen in front. */
async function figuresOn({ page }: App): Promise<string[]> {
  const text = await page.locator('body').ariaSnapshot();
  return [...new Set(text.match(/-?[£€$]\d[\d,]*\.\d\d/g))].sort();
}

/** Behind the gates each load fails once. */
function failOnce(failed: Set<string>) {
  return (call: LoggedRequest) => {
    const kind = `${call.method} ${call.path}`;
    const isLoad = /^\/platform\/(?!user$|user-accounts|app-config|live|files)/.test(call.path);
    if (!isLoad || isChange(call) || failed.has(kind)) return undefined;
    failed.add(kind);
    return { status: 500 };
  };
}

/** What its user does, and what the app does by itself once the network is back. */
async function recover(app: App, failed: Set<string>) {
  const { page, sandbox } = app;
  const retry = page
    .getByRole('button', { name: /Try again$/ })
    .and(page.locator(':not([inert] *)'));
  for (let count = 0; (await retry.count()) && count < 5; count++) {
    await retry.first().click();
    await app.settled();
  }
  const { size } = failed;
  sandbox.device.change({ online: false });
  sandbox.device.change({ online: true });
  await app.settled();
  // What has loaded may lead to further loads.
  if (failed.size > size) await recover(app, failed);
}

for (const [who, screens] of Object.entries(walks)) {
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
    sandbox.reset();

    const context = await browser.newContext({ baseURL: sandbox.url });
    await context.addInitScript(removeWhatPhonesLack);
    context.setDefaultTimeout(20_000);
    const unlucky = new App(await context.newPage(), sandbox);
    const failed = new Set<string>();
    sandbox.faults.chance = failOnce(failed);
    for (const [index, { screen, step }] of steps.entries()) {
      await test.step(`${screen} ${String(step)}`.slice(0, 60), async () => {
        await take(step, unlucky);
        await unlucky.settled();
        const known = right.slice(0, index + 1).flat();
        expect((await figuresOn(unlucky)).filter((it) => !known.includes(it))).toEqual([]);
        await recover(unlucky, failed);
        const figures = await figuresOn(unlucky);
        // A screen that couldn't open has closed again.
        if (typeof step !== 'function' && String(figures) !== String(right[index])) {
          await take(step, unlucky);
        }
        await expect.poll(() => figuresOn(unlucky)).toEqual(right[index]);
      });
    }
  });
}
