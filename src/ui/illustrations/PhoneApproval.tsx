import { Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function PhoneApproval(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Rect x={76} y={42} width={88} height={156} rx={14} fill={colors.white} {...outline} />
      <Path d="M111 54h18" fill="none" {...outline} />
      <Path
        d="M120 84l26 9v20c0 17-11 29-26 35-15-6-26-18-26-35V93z"
        fill={colors.primary_3}
        {...outline}
      />
      <Path d="M109 115l8 8 14-16" fill="none" {...outline} />
      <Path
        d="M100 174h40"
        fill="none"
        stroke={colors.light_neutral_3}
        strokeWidth={5}
        strokeLinecap="round"
      />
    </Illustration>
  );
}
