import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const follow = (value: boolean) => {
  isReduced = value;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** Returns the animation duration, or 0 if the user has turned on "reduce motion". */
export const motionDuration = (milliseconds: number) => (isReduced ? 0 : milliseconds);
