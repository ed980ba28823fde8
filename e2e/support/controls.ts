import type { Page } from '@playwright/test';

import { expect } from './app';

/** Of the screen in front: everything that can be pressed has a name, and a finger's size. */
export const expectUsableControls = (page: Page) =>
  expect.poll(() => page.evaluate(findUnusableControls)).toEqual([]);

/** Runs in the page. Links within a text are as high as its lines. */
function findUnusableControls() {
  const roles = ['button', 'tab', 'checkbox', 'radio', 'switch', 'searchbox'];
  const controls = document.querySelectorAll<HTMLElement>(
    ['input', 'textarea', 'select', ...roles.map((role) => `[role=${role}]`)].join(),
  );
  return [...controls]
    .filter((control) =>
      control.checkVisibility({ visibilityProperty: true, opacityProperty: true }),
    )
    .filter((control) => !control.closest('[aria-hidden=true], [inert]'))
    .map((control) => {
      const { width, height } = control.getBoundingClientRect();
      const pictures = [...control.querySelectorAll('[aria-label]')];
      const name =
        control.getAttribute('aria-label') ||
        control.textContent ||
        pictures.map((picture) => picture.getAttribute('aria-label')).join(' ');
      return { name, width: Math.round(width), height: Math.round(height) };
    })
    .filter(({ name, width, height }) => !name || width < 44 || height < 44);
}
