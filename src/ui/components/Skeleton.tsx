/*
 * Draws grey shapes at fixed positions and moves a gradient across them in a loop. Each shape
 * clips its own copy of the highlight, but all copies are as wide as the whole drawing and follow
 * the same animated value, so they look like a single band of light. Screen readers get one busy
 * progress bar with a loading label.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';
import { colors as palette } from '#/ui/theme/palette';

/**
 * The position is relative to the top left corner of the drawing. It also serves as the React key,
 * so two shapes of a skeleton must not share the same `x` and `y`.
 */
export interface SkeletonShape {
  x: number;
  y: number;
  width: number;
  height: number;
  radius?: number;
}

export interface SkeletonProps {
  width: number;
  height: number;
  shapes: readonly SkeletonShape[];
  /** Seconds that the highlight takes to cross the drawing. */
  speed?: number;
  backgroundColor?: string;
  highlightColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A loading placeholder made of shapes, with one shimmer that sweeps across all of them. */
export function Skeleton({
  width,
  height,
  shapes,
  speed = 1.5,
  backgroundColor = palette.veryLightGray,
  highlightColor = palette.lightGray,
  style,
}: SkeletonProps) {
  const { t } = useTranslation();
  // The lazy initial state creates the value once, so a render during the animation doesn't reset
  // it.
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const duration = motionDuration(speed * 1000);
    // Without motion the loop never starts. The progress stays at 0, where the highlight lies
    // outside the drawing, so the shapes have a plain background.
    if (duration === 0) return;
    const animation = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: hasNativeDriver,
      }),
    );
    animation.start();
    return () => animation.stop();
  }, [progress, speed]);

  // With a width of 300, the highlight moves from -300 to 300 and covers the drawing exactly at
  // half the progress. A shape at `x` 40 places its copy at -40, which cancels its own offset and
  // lines the copy up with the others.
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });

  return (
    <View
      role="progressbar"
      aria-busy
      aria-label={t('common:loading')}
      style={[{ width, height }, style]}
    >
      {shapes.map(({ x, y, radius = 4, ...size }) => (
        <View
          key={`${x},${y}`}
          style={[styles.shape, size, { left: x, top: y, borderRadius: radius, backgroundColor }]}
        >
          <Animated.View
            style={[styles.highlight, { left: -x, width, transform: [{ translateX }] }]}
          >
            <LinearGradient
              colors={[backgroundColor, highlightColor, backgroundColor]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={styles.gradient}
            />
          </Animated.View>
        </View>
      ))}
    </View>
  );
}

/**
 * The hidden overflow cuts the highlight to the rounded shape. Without it, the gradient would also
 * cover the gaps between shapes.
 */
const styles = StyleSheet.create({
  shape: { position: 'absolute', overflow: 'hidden' },
  highlight: { position: 'absolute', top: 0, bottom: 0 },
  gradient: { flex: 1 },
});
