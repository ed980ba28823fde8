import { useEffect, useEffectEvent } from 'react';

/** Runs the step once the watched values have rested for that long, and once after the opening. */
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
