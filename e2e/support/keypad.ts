import type { Page } from '@playwright/test';

/** Types a security code on the keys that the app draws. */
export async function enterCode(page: Page, code: string) {
  for (const digit of code) {
    await page.getByRole('button', { name: digit, exact: true }).last().click();
  }
}
