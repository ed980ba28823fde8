import { Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

/** An illustration of a crossed-out cloud. */
export function Offline(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Path
        d="M82 156a28 28 0 0 1 -3 -55.800a42 42 0 0 1 81 -6.200a31 31 0 0 1 0 62z"
        fill={colors.white}
        {...outline}
      />
      <Path
        d="M96 128a34 34 0 0 1 48 0M108 140a17 17 0 0 1 24 0"
        fill="none"
        stroke={colors.light_neutral_4}
        strokeWidth={6}
        strokeLinecap="round"
      />
      <Path d="M70 178L168 72" fill="none" stroke={colors.white} strokeWidth={16} />
      <Path d="M66 182L172 68" fill="none" {...outline} stroke={colors.danger_4} strokeWidth={7} />
    </Illustration>
  );
}
