import type { Page } from '@playwright/test';

/** A phone's processor is some four times slower. */
export async function slowDown(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devTools;
}
