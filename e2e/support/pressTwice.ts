import type { Locator } from '@playwright/test';

/** Both presses come before React draws again, as when somebody is quick while a phone is busy. */
export const pressTwice = (button: Locator) =>
  button.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });
