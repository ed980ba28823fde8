import type { NavigationAction } from '@react-navigation/native';
import { useEffect } from 'react';

import type { BackNavigator } from './backButton';
import { closeUppermostLayer, isEscape, isLayerOpen } from './modal.web';

/**
 * How many spare history entries we push, and so how many back presses in a row the app can handle.
 * They are pushed ahead because the browser skips entries added since the last user interaction.
 */
const RESERVE = 10;

const navigators: BackNavigator[] = [];
/** The close handlers of `useBackToClose`, with the most recently opened last. */
const open: (() => void)[] = [];
let isStarted = false;
let entry = 0;

/**
 * Makes the browser's back button close whatever is on top. It leaves the page only from the first
 * screen.
 */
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

/** Only an iPhone's back gesture reaches the navigation while `useBackToClose` waits for it. */
export const closesOnlyPart = (_navigation: NavigationAction): boolean => false;

function start() {
  isStarted = true;
  entry = entryOf(history.state);
  // This is deferred so that it doesn't delay the first screen.
  setTimeout(fillReserve);
  document.addEventListener('click', fillReserve, true);
  // Modal layers handle Escape themselves.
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
