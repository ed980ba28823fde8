import { useWindowDimensions } from 'react-native';

import { Skeleton, type SkeletonShape } from '#/ui/components/Skeleton';

import { MESSAGE_HEIGHT } from './InboxListItem';

const ROWS = 5;
const EDGE = 15;
const TEXTS = EDGE + 32 + 10;

/** A skeleton of the first rows, shown while the messages load. */
export function InboxSkeleton() {
  const { width } = useWindowDimensions();
  const room = width - TEXTS - EDGE;
  const shapes = Array.from({ length: ROWS }, (_, row): SkeletonShape[] => {
    const top = 20 + row * MESSAGE_HEIGHT;
    return [
      { x: EDGE, y: top + 8, width: 32, height: 32, radius: 16 },
      { x: TEXTS, y: top + 4, width: room / 2, height: 16 },
      { x: TEXTS + room * 0.8, y: top + 4, width: room / 5, height: 16 },
      { x: TEXTS, y: top + 28, width: room * 0.75, height: 14 },
    ];
  });
  return <Skeleton width={width} height={20 + ROWS * MESSAGE_HEIGHT} shapes={shapes.flat()} />;
}
