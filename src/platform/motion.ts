import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const follow = (value: boolean) => {
  isReduced = value;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** The duration of a movement: none for people who asked their system for less motion. */
export const motionDuration = (milliseconds: number) => (isReduced ? 0 : milliseconds);
