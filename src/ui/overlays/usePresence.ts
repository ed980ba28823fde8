import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';

/** Stays present until the exit animation ends. `progress` runs from 0 (hidden) to 1 (shown). */
export function usePresence(isVisible: boolean) {
  const [isPresent, setPresent] = useState(isVisible);
  const [progress] = useState(() => new Animated.Value(0));
  if (isVisible && !isPresent) setPresent(true);

  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: motionDuration(isVisible ? 280 : 200),
      easing: isVisible ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
      useNativeDriver: hasNativeDriver,
    });
    animation.start(({ finished }) => {
      if (finished && !isVisible) setPresent(false);
    });
    return () => animation.stop();
  }, [isVisible, progress]);

  return { isPresent, progress };
}
