import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';

/** Colours that the design gives to some texts, though they are faint, or lie on what is bright. */
const DESIGNED: { colour: string; of: string; only?: RegExp }[] = [
  { colour: '#197de3', of: 'links' },
  { colour: '#89949f', of: 'tabs that are not chosen, days above a list, choices not made' },
  { colour: '#a5adb6', of: 'placeholders' },
  { colour: '#ff4c56', of: 'what is dangerous, missing or rejected' },
  { colour: '#e07a06', of: 'the status of a card that needs attention' },
  { colour: '#25e298', of: 'what was approved' },
  { colour: '#ffae19', of: 'what was returned' },
  { colour: '#73808c', of: 'who has yet to approve', only: />Pending</ },
  { colour: '#ffffff', of: 'the head of the phone codes', only: />Select phone code</ },
];

/** What people with impaired sight, or with their tools, would stumble over. */
export async function findSeriousFaults(page: Page) {
  // Its other way opens a second page for every look.
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map((node) => ({ id, node })))
    .map(({ id, node }) => ({ id, html: node.html, colour: colourOf(node.any[0]?.data) }))
    .filter(({ html, colour }) => !isDesigned(html, colour))
    .map(({ id, html, colour }) => [id, colour, html].join(' '));
}

const colourOf = (data?: { fgColor?: string } | null) => data?.fgColor;

const isDesigned = (html: string, colour?: string) =>
  DESIGNED.some((it) => it.colour === colour && (it.only?.test(html) ?? true));

/** Controls in front that a finger would miss. Links within a text are as high as its lines. */
export const findSmallTargets = (page: Page) => page.evaluate(listSmallTargets);

/** Goes through the screen in front with the Tab key, and names the controls that it doesn't reach. */
export async function findOutOfReach(page: Page) {
  await page.evaluate(watchFocus);
  let left: string[] = [];
  // A long list has many stops before what follows it.
  for (let press = 0; press < 200; press += 10) {
    for (let more = 0; more < 10; more++) await page.keyboard.press('Tab');
    left = await page.evaluate(listUnreached);
    if (!left.length) break;
  }
  return left;
}

interface Watched {
  unreached?: Set<Element>;
}

/** Runs in the page. */
function listSmallTargets() {
  const roles = ['button', 'checkbox', 'switch', 'tab', 'radio', 'link'].map(
    (it) => `[role=${it}]`,
  );
  const controls = document.querySelectorAll(`a[href], button, input, textarea, select, ${roles}`);
  return (
    [...controls]
      .filter((control) => {
        const { x, y, width, height } = control.getBoundingClientRect();
        const isSmall = Math.min(width, height) < 43.5;
        const top = document.elementFromPoint(x + width / 2, y + height / 2);
        return isSmall && control.contains(top) && getComputedStyle(control).display !== 'inline';
      })
      .map((control) => control.getAttribute('aria-label') || control.textContent)
      // Seven days side by side have less room on the smallest phones.
      .filter((name) => !/^\d+ \w+ \d{4}$/.test(name))
  );
}

/** Runs in the page. Tab passes over some choices of a group: the arrow keys lead to them. */
function watchFocus() {
  const roles = ['button', 'checkbox', 'switch', 'tab', 'radio'].map((role) => `[role=${role}]`);
  const controls = document.querySelectorAll(`a[href], button, input, textarea, select, ${roles}`);
  const passedOver =
    '[aria-hidden=true], [inert], [aria-disabled=true], :disabled, [tabindex="-1"]';
  const isInFront = (control: Element) => {
    const { x, y, width, height } = control.getBoundingClientRect();
    const top = document.elementFromPoint(x + width / 2, y + height / 2);
    return control.contains(top) && !control.matches(passedOver);
  };
  const unreached = new Set([...controls].filter(isInFront));
  Object.assign(window, { unreached } satisfies Watched);
  document.addEventListener('focusin', ({ target }) => unreached.delete(target as Element));
}

/** Runs in the page. A list lets go of rows that it has scrolled past. */
function listUnreached() {
  const { unreached = new Set() } = window as Watched;
  return [...unreached]
    .filter((control) => control.isConnected)
    .map(
      (control) => control.getAttribute('aria-label') || control.textContent || control.outerHTML,
    );
}
