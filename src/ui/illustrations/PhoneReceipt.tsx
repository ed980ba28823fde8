import { G, Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function PhoneReceipt(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <G transform="rotate(6 150 120)">
        <Path
          d="M112 72a6 6 0 0 1 6 -6h68a6 6 0 0 1 6 6v102l-10 -8l-10 8l-10 -8l-10 8l-10 -8l-10 8l-10 -8l-10 8z"
          fill={colors.white}
          {...outline}
        />
        <Path
          d="M128 90h48M128 104h34M128 118h42"
          fill="none"
          stroke={colors.light_neutral_3}
          strokeWidth={5}
          strokeLinecap="round"
        />
        <Path
          d="M128 146h24"
          fill="none"
          stroke={colors.light_neutral_3}
          strokeWidth={5}
          strokeLinecap="round"
        />
      </G>
      <Rect x={56} y={50} width={84} height={150} rx={14} fill={colors.white} {...outline} />
      <Path d="M89 62h18" fill="none" {...outline} />
      <Path
        d="M70 94v-8a4 4 0 0 1 4-4h8M126 94v-8a4 4 0 0 0-4-4h-8M70 142v8a4 4 0 0 0 4 4h8M126 142v8a4 4 0 0 1-4 4h-8"
        fill="none"
        {...outline}
      />
      <Path
        d="M84 106h28M84 118h20M84 130h24"
        fill="none"
        stroke={colors.primary_4}
        strokeWidth={5}
        strokeLinecap="round"
      />
    </Illustration>
  );
}
