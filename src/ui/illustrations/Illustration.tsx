import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { colors } from '#/ui/theme/theme';

export interface IllustrationProps {
  size?: number;
}

interface Props extends IllustrationProps {
  tone?: 'calm' | 'danger';
  children: ReactNode;
}

/** The round backdrop that all illustrations share, on a 240x240 grid. */
export function Illustration({ size = 240, tone = 'calm', children }: Props) {
  const { stage, sparkle } = tones[tone];
  return (
    <View style={[styles.picture, { width: size, height: size }]} aria-hidden>
      <Svg width="100%" height="100%" viewBox="0 0 240 240">
        <Circle cx={120} cy={120} r={96} fill={stage} />
        <Path
          d="M34 58v14M27 65h14M206 44v12M200 50h12M210 168v10M205 173h10"
          stroke={sparkle}
          strokeWidth={4}
          strokeLinecap="round"
        />
        <Circle cx={190} cy={26} r={4} fill={sparkle} />
        <Circle cx={28} cy={164} r={4} fill={colors.warning_3} />
        {children}
      </Svg>
    </View>
  );
}

const tones = {
  calm: { stage: colors.primary_1, sparkle: colors.primary_4 },
  danger: { stage: colors.danger_1, sparkle: colors.danger_3 },
};

// When space is tight, the illustration shrinks so that the text next to it doesn't have to.
const styles = StyleSheet.create({ picture: { flexShrink: 1 } });

/** The stroke props that all illustrations use for outlines. */
export const outline = {
  stroke: colors.dark_neutral_5,
  strokeWidth: 4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;
