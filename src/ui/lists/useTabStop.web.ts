import { useEffect, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Lets a keyboard reach what scrolls; the browser itself answers the arrow keys then. */
export function useTabStop(scrollView: RefObject<ScrollView | null>, label?: string) {
  useEffect(() => {
    const node = scrollView.current?.getScrollableNode() as HTMLElement | undefined;
    if (!node || !label) return;
    node.tabIndex = 0;
    node.role = 'group';
    node.ariaLabel = label;
    // The pages reach to the edges of the screen, where a frame around them couldn't be seen.
    node.style.outlineOffset = '-3px';
  }, [scrollView, label]);
}
