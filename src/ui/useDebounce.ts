import { useEffect, useEffectEvent } from 'react';

/** Runs `step` after a delay that starts on mount and restarts whenever a watched value changes. */
export function useDebounce(step: () => unknown, milliseconds: number, watched: unknown[]) {
  const run = useEffectEvent(async () => {
    await step();
  });
  useEffect(() => {
    const timer = setTimeout(() => run().catch(() => undefined), milliseconds);
    return () => clearTimeout(timer);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller names what is watched
  }, [milliseconds, ...watched]);
}
