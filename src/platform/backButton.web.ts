import { useEffect } from 'react';

import type { BackNavigator } from './backButton';
import { closeUppermostLayer, isEscape, isLayerOpen } from './modal.web';

/**
 * How many times in a row the button works for the app. Between two touches of a page the browser
 * counts only the entries of its history that were there before.
 */
const RESERVE = 10;

const navigators: BackNavigator[] = [];
/** What is open over a screen, the latest last. */
const open: (() => void)[] = [];
let isStarted = false;
let entry = 0;

/** Makes the browser's back button close what is on top, and leave the page only from the first screen. */
export function useBackButton(navigator: BackNavigator) {
  useEffect(() => {
    if (!isStarted) start();
    navigators.push(navigator);
    return () => void navigators.splice(navigators.indexOf(navigator), 1);
  }, [navigator]);
}

export function useBackToClose(isOpen: boolean, close: () => void) {
  useEffect(() => {
    if (!isOpen) return undefined;
    open.push(close);
    return () => void open.splice(open.indexOf(close), 1);
  }, [isOpen, close]);
}

function start() {
  isStarted = true;
  entry = entryOf(history.state);
  // The first screen is shown before.
  setTimeout(fillReserve);
  document.addEventListener('click', fillReserve, true);
  // Layers above the app listen themselves.
  document.addEventListener('keydown', (event) => {
    if (isEscape(event) && !isLayerOpen()) open.at(-1)?.();
  });
  window.addEventListener('popstate', ({ state }) => {
    const previous = entry;
    entry = entryOf(state);
    if (entry < previous && !goBack()) history.go(-entry - 1);
  });
}

function fillReserve() {
  while (entry < RESERVE) history.pushState({ entry: ++entry }, '');
}

function goBack(): boolean {
  if (closeUppermostLayer()) return true;
  const close = open.at(-1);
  if (close) {
    close();
    return true;
  }
  const navigator = navigators.findLast(({ current }) => current?.canGoBack());
  navigator?.current?.goBack();
  return navigator !== undefined;
}

function entryOf(state: { entry?: number } | null): number {
  return state?.entry ?? 0;
}
