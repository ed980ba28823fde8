import { Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function NoMessages(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Path
        d="M52 124l26-54a8 8 0 0 1 7-4h70a8 8 0 0 1 7 4l26 54v46a10 10 0 0 1-10 10H62a10 10 0 0 1-10-10z"
        fill={colors.white}
        {...outline}
      />
      <Path
        d="M52 126h36a6 6 0 0 1 6 6 26 20 0 0 0 52 0 6 6 0 0 1 6-6h36v44a10 10 0 0 1-10 10H62a10 10 0 0 1-10-10z"
        fill={colors.primary_3}
        {...outline}
      />
      <Path
        d="M100 90h40M94 106h52"
        fill="none"
        stroke={colors.light_neutral_3}
        strokeWidth={5}
        strokeLinecap="round"
      />
    </Illustration>
  );
}
