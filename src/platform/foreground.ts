import { currentAppState, followAppState } from './appState';

/** Resolves once the app isn't in the background, from where Android opens neither alerts nor pages. */
export function untilForeground(): Promise<void> {
  return new Promise((resolve) => {
    if (currentAppState() !== 'background') return resolve();
    const stop = followAppState((state) => {
      if (state === 'background') return;
      stop();
      resolve();
    });
  });
}
