import { useEffect, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Browsers scroll only by touch and wheel, so this lets a mouse drag the pages as well. */
export function useMouseDrag(scrollView: RefObject<ScrollView | null>, pageWidth: number) {
  useEffect(() => {
    const node = scrollView.current?.getScrollableNode() as HTMLElement | undefined;
    if (!node) return;
    const scope = new AbortController();
    const { signal } = scope;
    let start: { x: number; offset: number } | undefined;

    node.addEventListener(
      'mousedown',
      (event) => {
        if (event.button !== 0) return;
        // This stops the browser from starting a native image drag.
        event.preventDefault();
        start = { x: event.clientX, offset: node.scrollLeft };
      },
      { signal },
    );
    window.addEventListener(
      'mousemove',
      (event) => {
        if (!start) return;
        node.style.scrollSnapType = 'none';
        node.scrollLeft = start.offset + start.x - event.clientX;
      },
      { signal },
    );
    window.addEventListener(
      'mouseup',
      (event) => {
        if (!start) return;
        const pages = Math.round(start.offset / pageWidth);
        const moved = start.x - event.clientX;
        const step = Math.abs(moved) > pageWidth / 5 ? Math.sign(moved) : 0;
        start = undefined;
        // Use `scroll`, because react-native-web replaces the node's `scrollTo` with a different
        // signature.
        node.scroll({ left: (pages + step) * pageWidth, behavior: 'smooth' });
        node.addEventListener('scrollend', () => (node.style.scrollSnapType = ''), { once: true });
      },
      { signal },
    );
    return () => scope.abort();
  }, [scrollView, pageWidth]);
}
