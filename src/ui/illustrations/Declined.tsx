import { Circle, Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function Declined(props: IllustrationProps) {
  return (
    <Illustration tone="danger" {...props}>
      <Circle cx={120} cy={120} r={52} fill={colors.danger_3} {...outline} />
      <Path
        d="M101 101l38 38M139 101l-38 38"
        fill="none"
        stroke={colors.dark_neutral_5}
        strokeWidth={8}
        strokeLinecap="round"
      />
    </Illustration>
  );
}
