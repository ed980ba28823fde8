/*
 * Drives the pager's ScrollView props by hand with made-up layout and scroll events, and compares
 * the indexes that reach `onSnapToItem`. Setup leaves a four-page pager at rest on page 0, so a
 * test chooses who scrolls: `touch` for the user, `snapToItem` for the app.
 */
import { ScrollView, Text } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';

import { Pager, type PagerHandle } from '#/ui/lists/Pager';

const WIDTH = 300;
const onSnapToItem = jest.fn();
let pager: PagerHandle | null;
let view: ReactTestRenderer;

beforeEach(() => {
  jest.useFakeTimers();
  onSnapToItem.mockClear();
  act(() => {
    view = create(
      <Pager ref={(it) => void (pager = it)} width={WIDTH} height={200} onSnapToItem={onSnapToItem}>
        {['a', 'b', 'c', 'd'].map((page) => (
          <Text key={page}>{page}</Text>
        ))}
      </Pager>,
    );
  });
  // The test renderer does no layout. Without this, the pager's frame width would stay 0 and it
  // would ignore the scroll events.
  resize(WIDTH);
  jest.runAllTimers();
});
afterEach(() => jest.useRealTimers());

function resize(width: number) {
  const layout = { x: 0, y: 0, width, height: 200 };
  view.root.findByType(ScrollView).props.onLayout({ nativeEvent: { layout } });
}

const touch = () => view.root.findByType(ScrollView).props.onTouchStart();

/** Scrolls through these places, in pages, faster than any page comes to rest. */
function scroll(places: number[], width = WIDTH) {
  const { onScroll } = view.root.findByType(ScrollView).props;
  for (const place of places) {
    const contentOffset = { x: place * WIDTH, y: 0 };
    onScroll({ nativeEvent: { contentOffset, layoutMeasurement: { width, height: 200 } } });
    // This is below the pager's 120 ms settling time, so each event restarts a running timer
    // before it fires.
    jest.advanceTimersByTime(16);
  }
}

const reported = () => onSnapToItem.mock.calls.map(([index]) => index);

// Offsets round to the nearest page: 0.4 is still page 0, 0.6 is page 1, and -0.6 gives -1, which
// is rejected.
test.each([
  ['past the middle', [0.2, 0.4, 0.6], [1]],
  ['to the next page and on', [0.3, 0.7, 1.2, 1.6], [1, 2]],
  ['not far enough, and let go', [0.2, 0.4, 0.2, 0], []],
  ['too far, and back', [0.4, 0.6, 0.4, 0], [1, 0]],
  ['beyond the first page', [-0.2, -0.6, 0], []],
])('the page in the middle counts at once when the user swipes %s', (_, places, pages) => {
  touch();
  scroll(places);
  expect(reported()).toEqual(pages);
});

test('the pages that the app scrolls past do not count', () => {
  pager?.snapToItem(3);
  scroll([0.6, 1.2, 2.4, 3]);
  jest.runAllTimers();
  expect(reported()).toEqual([]);
});

test('a swipe that stops the app’s own scrolling counts at once', () => {
  pager?.snapToItem(3);
  scroll([0.6, 1.2]);
  touch();
  scroll([1.1]);
  expect(reported()).toEqual([1]);
});

test.each([
  ['hidden', 0],
  ['resized', 2 * WIDTH],
])('a pager that is %s keeps its page', (_, width) => {
  touch();
  scroll([1, 2]);
  // Neither 0 nor 600 matches the 300 that was laid out, so these offsets are dropped instead of
  // reporting pages 0 and 1.
  scroll([0, 0.8], width);
  jest.runAllTimers();
  expect(reported()).toEqual([1, 2]);
});
