import { useEffect, useEffectEvent, useState, type RefObject } from 'react';

/** The pull distance at which releasing triggers a refresh. */
export const PULL_TO_REFRESH = 64;

type Point = Pick<Touch, 'clientX' | 'clientY'>;

/** Returns how far the list inside `frame` is being pulled down, by touch or mouse. */
export function usePull(frame: RefObject<HTMLElement | null>, onRelease: (pull: number) => void) {
  const [pull, setPull] = useState(0);
  const release = useEffectEvent(onRelease);

  useEffect(() => {
    const node = frame.current;
    if (!node) return;
    let startX = 0;
    let startY: number | undefined;
    let distance = 0;

    const isAtTop = (target: EventTarget | null) => {
      for (let it = target as HTMLElement | null; it && it !== node; it = it.parentElement) {
        if (it.scrollTop > 0) return false;
      }
      return true;
    };
    const start = (event: Event, at?: Point) => {
      startX = at?.clientX ?? 0;
      startY = isAtTop(event.target) ? at?.clientY : undefined;
      distance = 0;
    };
    const move = (event: Event, at?: Point) => {
      if (startY === undefined || !at) return;
      const moved = at.clientY - startY;
      if (distance === 0) {
        // The first movement decides the gesture: an upward or sideways one is a scroll, not a
        // pull.
        if (moved < 0 || Math.abs(at.clientX - startX) > Math.max(moved, 8)) startY = undefined;
        if (startY === undefined || moved < 8) return;
      }
      if (event.cancelable) event.preventDefault();
      if (distance === 0) window.getSelection()?.removeAllRanges();
      // For resistance, the pull is half the pointer's movement, capped at twice the refresh
      // distance.
      distance = Math.min(Math.max(moved / 2, 1), 2 * PULL_TO_REFRESH);
      setPull(distance);
    };
    const end = () => {
      if (startY !== undefined && distance > 0) release(distance);
      startY = undefined;
      setPull(0);
      // Reset in the next tick, so that the click that follows this mouseup still sees the pull.
      setTimeout(() => (distance = 0));
    };

    const scope = new AbortController();
    const { signal } = scope;
    node.addEventListener('touchstart', (event) => start(event, event.touches[0]), {
      signal,
      passive: true,
    });
    node.addEventListener('touchmove', (event) => move(event, event.touches[0]), {
      signal,
      passive: false,
    });
    node.addEventListener('touchend', end, { signal });
    node.addEventListener('touchcancel', end, { signal });

    node.addEventListener('mousedown', (event) => event.button === 0 && start(event, event), {
      signal,
    });
    window.addEventListener('mousemove', (event) => move(event, event), { signal });
    window.addEventListener('mouseup', end, { signal });
    // Releasing the mouse after a pull must not press the row under it.
    node.addEventListener(
      'click',
      (event) => {
        if (distance === 0) return;
        event.stopPropagation();
        event.preventDefault();
      },
      { signal, capture: true },
    );
    return () => scope.abort();
  }, [frame]);

  return pull;
}
