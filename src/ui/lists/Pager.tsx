import { useEffect, useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent } from 'react-native';

import { useMouseDrag } from '#/ui/lists/useMouseDrag';

/** Without a report for so long the pages stand still: not every system says so itself. */
const SETTLED_MS = 120;

export interface PagerHandle {
  snapToItem(index: number, animated?: boolean): void;
}

interface Props {
  ref?: Ref<PagerHandle>;
  /** One page for each. */
  children: ReactNode[];
  width: number;
  height: number;
  initialIndex?: number;
  /** A swipe has come to rest. */
  onSnapToItem(index: number): void;
}

/** Pages side by side, of which one fills the width. They scroll natively. */
export function Pager({ ref, children, width, height, initialIndex = 0, onSnapToItem }: Props) {
  const scrollView = useRef<ScrollView>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const shown = useRef(initialIndex);
  useMouseDrag(scrollView);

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

  // Another width moves the pages away beneath the offset.
  useEffect(() => {
    scrollView.current?.scrollTo({ x: shown.current * width, animated: false });
  }, [width]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const follow = ({ contentOffset }: NativeScrollEvent) => {
    clearTimeout(settling.current);
    settling.current = setTimeout(() => {
      const index = Math.round(contentOffset.x / width);
      if (index === shown.current || index < 0 || index >= children.length) return;
      shown.current = index;
      onSnapToItem(index);
    }, SETTLED_MS);
  };

  return (
    <ScrollView
      ref={scrollView}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: initialIndex * width, y: 0 }}
      onScroll={({ nativeEvent }) => follow(nativeEvent)}
      style={styles.pager}
    >
      {children.map((page, index) => (
        <View key={index} style={{ width, height }}>
          {page}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
