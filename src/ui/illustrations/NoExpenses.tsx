import { G, Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function NoExpenses(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <G transform="rotate(-7 108 120)">
        <Path
          d="M66 68a6 6 0 0 1 6 -6h68a6 6 0 0 1 6 6v106l-10 -8l-10 8l-10 -8l-10 8l-10 -8l-10 8l-10 -8l-10 8z"
          fill={colors.white}
          {...outline}
        />
        <Path
          d="M82 86h48M82 100h30M82 114h40"
          fill="none"
          stroke={colors.light_neutral_3}
          strokeWidth={5}
          strokeLinecap="round"
        />
        <Path
          d="M82 142h22"
          fill="none"
          stroke={colors.light_neutral_3}
          strokeWidth={5}
          strokeLinecap="round"
        />
      </G>
      <Rect x={104} y={128} width={92} height={60} rx={10} fill={colors.primary_3} {...outline} />
      <Path d="M104 150h92" fill="none" stroke={colors.dark_neutral_5} strokeWidth={12} />
      <Path d="M118 172h26M154 172h12" fill="none" {...outline} />
    </Illustration>
  );
}
