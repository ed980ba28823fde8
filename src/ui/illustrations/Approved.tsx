import { Circle, Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function Approved(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Circle cx={120} cy={120} r={52} fill={colors.primary_3} {...outline} />
      <Path
        d="M96 122l17 17 32-36"
        fill="none"
        stroke={colors.dark_neutral_5}
        strokeWidth={8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Illustration>
  );
}
