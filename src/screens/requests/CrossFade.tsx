import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';

interface Props {
  children: ReactNode;
  /** Once this is set, it replaces the children with a fade. */
  next?: ReactNode;
}

export function CrossFade({ children, next }: Props) {
  const [opacity] = useState(() => new Animated.Value(1));
  const [isOver, setOver] = useState(false);
  const hasNext = Boolean(next);
  useEffect(() => {
    if (!hasNext) return;
    const fade = Animated.timing(opacity, {
      toValue: 0,
      duration: motionDuration(400),
      easing: Easing.linear,
      useNativeDriver: hasNativeDriver,
    });
    fade.start(({ finished }) => setOver(finished));
    return () => fade.stop();
  }, [hasNext, opacity]);

  return (
    <View style={styles.screen}>
      {!isOver && (
        <Animated.View style={[styles.screen, { opacity }]} {...(hasNext && covered)}>
          {children}
        </Animated.View>
      )}
      {hasNext && (
        <Animated.View
          style={[StyleSheet.absoluteFill, { opacity: Animated.subtract(1, opacity) }]}
        >
          {next}
        </Animated.View>
      )}
    </View>
  );
}

const covered = { 'aria-hidden': true, inert: true };

const styles = StyleSheet.create({ screen: { flex: 1 } });
