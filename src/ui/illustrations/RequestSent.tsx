import { Path } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function RequestSent(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Path d="M186 62L104 138l8 46 20-28z" fill={colors.white} {...outline} />
      <Path d="M186 62L52 112l52 26z" fill={colors.primary_3} {...outline} />
      <Path d="M186 62l-62 86 32 32z" fill={colors.primary_3} {...outline} />
      <Path d="M66 152l-14 14M86 168l-12 12" fill="none" {...outline} />
    </Illustration>
  );
}
