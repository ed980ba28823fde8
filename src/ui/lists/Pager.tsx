import {
  Children,
  isValidElement,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { Animated, StyleSheet, View, type NativeScrollEvent, type ScrollView } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { useMouseDrag } from '#/ui/lists/useMouseDrag';
import { useTabStop } from '#/ui/lists/useTabStop';

/**
 * A scroll that the app started counts as finished after this long without a scroll event, because
 * not every platform emits an end event.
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
  /**
   * Called as soon as a different page covers the middle, so that a control beside the pager never
   * acts on a page that the user has already swiped away.
   */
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
  const shown = useRef(initialIndex);
  // Phones scroll whenever this changes, which would cut a swipe short.
  const [initialOffset] = useState({ x: initialIndex * width, y: 0 });
  const frameWidth = useRef(0);
  /** Set while the app itself scrolls. The pages that this passes were not chosen by the user. */
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  useMouseDrag(scrollView, width);
  useTabStop(scrollView, label);

  const settleSoon = useCallback((whenSettled?: () => void) => {
    clearTimeout(settling.current);
    settling.current = setTimeout(() => {
      settling.current = undefined;
      whenSettled?.();
    }, SETTLED_MS);
  }, []);
  const letUserScroll = () => {
    clearTimeout(settling.current);
    settling.current = undefined;
  };

  // The handle must be stable, or a parent that stores it in state would re-render forever.
  useImperativeHandle(
    ref,
    () => ({
      snapToItem(index, animated = true) {
        // A parent that follows `onSnapToItem` must not cut the user's swipe short.
        if (index === shown.current) return;
        shown.current = index;
        settleSoon();
        scrollView.current?.scrollTo({ x: index * width, animated });
      },
    }),
    [settleSoon, width],
  );

  const showAtOnce = useCallback(() => {
    settleSoon();
    scrollView.current?.scrollTo({ x: shown.current * width, animated: false });
    position?.setValue(shown.current * width);
  }, [position, settleSoon, width]);
  // A new width moves the pages, so scroll back to the current one.
  useLayoutEffect(showAtOnce, [showAtOnce]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const show = (index: number) => {
    if (index === shown.current || index < 0 || index >= children.length) return;
    shown.current = index;
    onSnapToItem(index);
  };
  const follow = ({ contentOffset, layoutMeasurement }: NativeScrollEvent) => {
    // In a browser, a pager hidden by another screen reports an offset of 0, which must be ignored.
    // So must what it reports while it is resized. Then `onLayout` brings its page back.
    const { width: frame } = layoutMeasurement;
    if (frame === 0 || Math.abs(frame - frameWidth.current) > 1) return settleSoon();
    // Read the offset now, not in the timer. In a browser it is a live getter, and would return 0
    // if the pager were hidden by then.
    const index = Math.round(contentOffset.x / width);
    if (settling.current) settleSoon(() => show(index));
    else show(index);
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
      contentOffset={initialOffset}
      // A browser can't scroll a hidden view, so restore the position when it becomes visible
      // again.
      onLayout={({ nativeEvent }) => {
        frameWidth.current = nativeEvent.layout.width;
        showAtOnce();
      }}
      // A page can't be scrolled to before it is rendered, so try again when the content size
      // changes.
      onContentSizeChange={showAtOnce}
      onTouchStart={letUserScroll}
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
