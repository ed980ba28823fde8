import { useEffect, useEffectEvent, useState, type RefObject } from 'react';

/** How far one pulls before letting go reloads. */
export const PULL_TO_REFRESH = 64;

type Point = Pick<Touch, 'clientX' | 'clientY'>;

/** How far the list inside `frame` is being pulled down, by finger or mouse. */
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
        // The first movement decides whether this is a pull or a scroll, be it sideways.
        if (moved < 0 || Math.abs(at.clientX - startX) > Math.max(moved, 8)) startY = undefined;
        if (startY === undefined || moved < 8) return;
      }
      if (event.cancelable) event.preventDefault();
      if (distance === 0) window.getSelection()?.removeAllRanges();
      // The further the harder: it gives way by half, and no more than twice the needed distance.
      distance = Math.min(Math.max(moved / 2, 1), 2 * PULL_TO_REFRESH);
      setPull(distance);
    };
    const end = () => {
      if (startY !== undefined && distance > 0) release(distance);
      startY = undefined;
      setPull(0);
      // A click that belongs to this movement comes before the next turn.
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
    // Letting go of the mouse after a pull is no press on the row beneath it.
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
