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

/** Without a report for so long the pages stand still: not every system says so itself. */
const SETTLED_MS = 120;

export interface PagerHandle {
  snapToItem(index: number, animated?: boolean): void;
}

interface Props {
  ref?: Ref<PagerHandle>;
  /** One page for each. With a key of its own a page survives a change of place. */
  children: ReactNode[];
  /** For a keyboard, whose arrow keys turn the pages. */
  label?: string;
  width: number;
  height: number;
  initialIndex?: number;
  /** The room on each side in which the neighbours of the page can be seen. */
  sideRoom?: number;
  /** Follows the pages as they move: 0 at the first, `width` at the second. */
  position?: Animated.Value;
  /** A swipe has come to rest. */
  onSnapToItem(index: number): void;
}

/** Pages side by side, one at a time. They scroll natively. */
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

  // The same until the width changes: an owner that keeps it in its state would draw forever.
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
  // Another width moves the pages away beneath the offset.
  useEffect(showAtOnce, [showAtOnce]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const follow = ({ contentOffset, layoutMeasurement }: NativeScrollEvent) => {
    clearTimeout(settling.current);
    // What another screen hides tells a browser that it's at its start.
    if (layoutMeasurement.width === 0) return;
    // A browser measures when asked, and what has been hidden since is at its start.
    const place = contentOffset.x / width;
    settling.current = setTimeout(() => {
      const index = Math.round(place);
      // Held between two pages, or a slow phone that has stopped on the way.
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
      // A browser doesn't scroll what another screen hides: it catches up when it's seen again.
      onLayout={showAtOnce}
      // Nothing scrolls to a page that is yet to be added.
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

/** Phones page by the whole width unless told otherwise; browsers go by the pages themselves. */
const narrowPages = (snapToInterval: number) =>
  ({ snapToInterval, decelerationRate: 'fast', disableIntervalMomentum: true }) as const;

const styles = StyleSheet.create({ pager: { flex: 1 } });
