import type { Page } from '@playwright/test';

/** Of what shows: words and amounts that break, are cut off or run out of their place. */
export const findBrokenTexts = (page: Page) => page.evaluate(listBrokenTexts);

/** Runs in the page. */
function listBrokenTexts() {
  const broken: string[] = [];
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const isShown = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
    !element.closest('[aria-hidden=true], [inert]');
  const place = (text: Node, start: number, end: number) => {
    const range = document.createRange();
    range.setStart(text, start);
    range.setEnd(text, end);
    return range;
  };

  while (texts.nextNode()) {
    const text = texts.currentNode;
    const box = text.parentElement;
    if (!box || !isShown(box)) continue;
    for (const { 0: word, index } of (text.textContent ?? '').matchAll(/[^\s/-]+/g)) {
      const parts = place(text, index, index + word.length).getClientRects();
      const lines = new Set([...parts].map(({ top }) => top));
      if (lines.size > 1 && !word.includes('@')) broken.push(`${word} breaks`);
    }
    const { right } = box.getBoundingClientRect();
    const room = box.parentElement?.getBoundingClientRect().right ?? 0;
    const isCutOff =
      box.scrollWidth > box.clientWidth && getComputedStyle(box).overflowX !== 'visible';
    if (isCutOff ? /\d[.,]\d\d\b/.test(text.textContent ?? '') : right > room + 1)
      broken.push(`${text.textContent} lacks room`);
  }
  return broken;
}
