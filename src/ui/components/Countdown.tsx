import { useEffect, useEffectEvent, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { serverTime } from '#/services/http/serverTime';
import { RemainingTime } from '#/ui/components/RemainingTime';
import { colors } from '#/ui/theme/theme';

interface Props {
  /** `remaining` is the time left and `duration` is the time of a full ring, both in seconds. */
  remaining: number;
  duration?: number;
  onExpire: () => void;
  size?: number;
  strokeWidth?: number;
  /** The component that renders the remaining seconds inside the ring. */
  Label?: ComponentType<{ remainingTime: number }>;
}

/** A ring that empties as time runs out. The deadline is fixed on mount and ignores later props. */
export function Countdown({
  remaining,
  duration,
  onExpire,
  size = 128,
  strokeWidth = 4,
  Label = RemainingTime,
}: Props) {
  const [deadline] = useState(() => serverTime() + remaining * 1000);
  const [whole] = useState(duration ?? remaining);
  const [secondsLeft, setSecondsLeft] = useState(() => Math.max(0, Math.ceil(remaining)));
  const expire = useEffectEvent(onExpire);

  // The first tick comes a second after mount, even if the time is already up. The screen around this
  // component has opened by then, and can close.
  useEffect(() => {
    const tick = () => {
      const left = Math.max(0, Math.ceil((deadline - serverTime()) / 1000));
      setSecondsLeft(left);
      if (left > 0) return;
      clearInterval(ticking);
      expire();
    };
    const ticking = setInterval(tick, 1000);
    return () => clearInterval(ticking);
  }, [deadline]);

  const shareLeft = whole > 0 ? Math.min(1, secondsLeft / whole) : 0;
  const radius = (size - strokeWidth) / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth };
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <Svg width={size} height={size} style={styles.drawing} aria-hidden>
        <Circle {...circle} stroke={colors.light_neutral_2} />
        <Circle
          {...circle}
          stroke={colors.primary_4}
          strokeLinecap="round"
          strokeDasharray={[length, length]}
          strokeDashoffset={length * (1 - shareLeft)}
        />
      </Svg>
      <Label remainingTime={secondsLeft} />
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
  // The rotation makes the stroke start at 12 o'clock.
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
