import { Dimensions } from 'react-native';

import { Skeleton, type SkeletonShape } from '#/ui/components/Skeleton';

const screenWidth = Dimensions.get('window').width;
const contentWidth = screenWidth - 40;
/** The width left in a person's row next to the avatar. */
const personWidth = contentWidth - 67;

const field = (y: number): SkeletonShape[] => [
  { x: 40, y, width: 0.4 * contentWidth, height: 16 },
  { x: 20, y: y + 28, width: contentWidth, height: 60 },
];

const person = (y: number): SkeletonShape[] => [
  { x: 40, y: y - 7, width: 32, height: 32, radius: 16 },
  { x: 87, y, width: 0.5 * personWidth, height: 16 },
  { x: 87 + 0.7 * personWidth, y, width: 0.3 * personWidth, height: 16 },
];

const shapes = [
  ...field(17),
  ...field(134),
  { x: 40, y: 251, width: 0.4 * contentWidth, height: 16 },
  ...person(286),
  ...person(338),
];

/** The loading skeleton of a request: two fields and a list of two approvers. */
export function Loading() {
  return <Skeleton width={screenWidth} height={403} shapes={shapes} speed={1.5} />;
}
