import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { RemainingTime } from '#/screens/auth/mfa/RemainingTime';
import { colors } from '#/ui/theme/theme';

interface Props {
  /** In seconds: the whole time, which fills the ring, and what is left of it now. */
  duration: number;
  remaining: number;
  onExpire: () => void;
}

/** A ring that empties as time runs out. It starts with its first display and keeps its deadline. */
export function Countdown({ duration, remaining, onExpire }: Props) {
  const [deadline] = useState(() => Date.now() + remaining * 1000);
  const [secondsLeft, setSecondsLeft] = useState(() => Math.max(0, Math.ceil(remaining)));
  const expire = useEffectEvent(onExpire);

  useEffect(() => {
    const tick = () => {
      const left = Math.max(0, Math.ceil((deadline - Date.now()) / 1000));
      setSecondsLeft(left);
      if (left > 0) return;
      clearInterval(ticking);
      expire();
    };
    const ticking = setInterval(tick, 1000);
    if (deadline <= Date.now()) tick();
    return () => clearInterval(ticking);
  }, [deadline]);

  const shareLeft = duration > 0 ? Math.min(1, secondsLeft / duration) : 0;
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.drawing} aria-hidden>
        <Circle {...circle} stroke={colors.light_neutral_2} />
        <Circle
          {...circle}
          stroke={colors.primary_4}
          strokeLinecap="round"
          strokeDasharray={[LENGTH, LENGTH]}
          strokeDashoffset={LENGTH * (1 - shareLeft)}
        />
      </Svg>
      <RemainingTime remainingTime={secondsLeft} />
    </View>
  );
}

const SIZE = 128;
const STROKE = 4;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

const circle = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: STROKE };

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  // The ring empties from the top.
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
