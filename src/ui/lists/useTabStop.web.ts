import { useEffect, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Makes a scroll view focusable, so that the browser scrolls it with the arrow keys. */
export function useTabStop(scrollView: RefObject<ScrollView | null>, label?: string) {
  useEffect(() => {
    const node = scrollView.current?.getScrollableNode() as HTMLElement | undefined;
    if (!node || !label) return;
    node.tabIndex = 0;
    node.role = 'group';
    node.ariaLabel = label;
    // Draw the focus ring inside, because the view may extend to the edges of the screen.
    node.style.outlineOffset = '-3px';
  }, [scrollView, label]);
}
