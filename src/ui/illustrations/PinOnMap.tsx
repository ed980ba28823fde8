import { Circle, Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function PinOnMap(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Path d="M44 118l48-16 56 16 48-16v72l-48 16-56-16-48 16z" fill={colors.white} {...outline} />
      <Path d="M92 102v72M148 118v72" fill="none" {...outline} />
      <Path
        d="M58 160c18-14 24 2 40-12"
        fill="none"
        stroke={colors.primary_4}
        strokeWidth={5}
        strokeLinecap="round"
        strokeDasharray="1 10"
      />
      <Path
        d="M122 148c-16 -16 -34 -37 -34 -62a34 34 0 0 1 68 0c0 25 -18 46 -34 62z"
        fill={colors.primary_3}
        {...outline}
      />
      <Circle cx={122} cy={86} r={12} fill={colors.white} {...outline} />
    </Illustration>
  );
}
