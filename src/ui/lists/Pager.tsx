import {
  Children,
  isValidElement,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  type ReactNode,
  type Ref,
} from 'react';
import { Animated, StyleSheet, View, type NativeScrollEvent, type ScrollView } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { useMouseDrag } from '#/ui/lists/useMouseDrag';
import { useTabStop } from '#/ui/lists/useTabStop';

/**
 * Scrolling counts as finished after this long without a scroll event, because not every platform
 * emits an end event.
 */
const SETTLED_MS = 120;

export interface PagerHandle {
  snapToItem(index: number, animated?: boolean): void;
}

interface Props {
  ref?: Ref<PagerHandle>;
  /** Each child is one page. Give pages keys to preserve their state when they are reordered. */
  children: ReactNode[];
  /** The accessibility label. In a browser, it also enables keyboard focus and the arrow keys. */
  label?: string;
  width: number;
  height: number;
  initialIndex?: number;
  /** The space on each side in which the neighbouring pages are visible. */
  sideRoom?: number;
  /** Receives the scroll offset: 0 at the first page, `width` at the second, and so on. */
  position?: Animated.Value;
  /** Called when a swipe settles on a different page. */
  onSnapToItem(index: number): void;
}

/** A horizontal pager built on a native paging ScrollView. */
export function Pager({
  ref,
  children,
  label,
  width,
  height,
  initialIndex = 0,
  sideRoom = 0,
  position,
  onSnapToItem,
}: Props) {
  const scrollView = useRef<ScrollView>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const shown = useRef(initialIndex);
  useMouseDrag(scrollView, width);
  useTabStop(scrollView, label);

  // The handle must be stable, or a parent that stores it in state would re-render forever.
  useImperativeHandle(
    ref,
    () => ({
      snapToItem(index, animated = true) {
        shown.current = index;
        scrollView.current?.scrollTo({ x: index * width, animated });
      },
    }),
    [width],
  );

  const showAtOnce = useCallback(() => {
    scrollView.current?.scrollTo({ x: shown.current * width, animated: false });
    position?.setValue(shown.current * width);
  }, [position, width]);
  // A new width moves the pages, so scroll back to the current one.
  useEffect(showAtOnce, [showAtOnce]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const follow = ({ contentOffset, layoutMeasurement }: NativeScrollEvent) => {
    clearTimeout(settling.current);
    // In a browser, a pager hidden by another screen reports an offset of 0, which must be ignored.
    if (layoutMeasurement.width === 0) return;
    // Read the offset now, not in the timer. In a browser it is a live getter, and would return 0
    // if the pager were hidden by then.
    const place = contentOffset.x / width;
    settling.current = setTimeout(() => {
      const index = Math.round(place);
      // The user may be holding the pager between two pages, or a slow phone may have stalled
      // mid-swipe.
      const isBetweenPages = Math.abs(place - index) > 0.05;
      if (isBetweenPages || index === shown.current) return;
      if (index < 0 || index >= children.length) return;
      shown.current = index;
      onSnapToItem(index);
    }, SETTLED_MS);
  };

  const onScroll = ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => follow(nativeEvent);
  return (
    <Animated.ScrollView
      ref={scrollView}
      horizontal
      pagingEnabled
      {...(sideRoom > 0 && narrowPages(width))}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: initialIndex * width, y: 0 }}
      // A browser can't scroll a hidden view, so restore the position when it becomes visible
      // again.
      onLayout={showAtOnce}
      // A page can't be scrolled to before it is rendered, so try again when the content size
      // changes.
      onContentSizeChange={showAtOnce}
      onScroll={
        position
          ? Animated.event([{ nativeEvent: { contentOffset: { x: position } } }], {
              useNativeDriver: hasNativeDriver,
              listener: onScroll,
            })
          : onScroll
      }
      contentContainerStyle={{ paddingHorizontal: sideRoom }}
      style={[styles.pager, { scrollPaddingInline: `${sideRoom}px` } as object]}
    >
      {Children.map(children, (page, index) => (
        <View key={(isValidElement(page) && page.key) || index} style={{ width, height }}>
          {page}
        </View>
      ))}
    </Animated.ScrollView>
  );
}

/** Phones page by the full view width unless given a snap interval. Browsers snap to each page. */
const narrowPages = (snapToInterval: number) =>
  ({ snapToInterval, decelerationRate: 'fast', disableIntervalMomentum: true }) as const;

const styles = StyleSheet.create({ pager: { flex: 1 } });
