import { Circle, Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

/** An illustration of a page that failed to load. */
export function Failure(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Rect x={58} y={66} width={112} height={92} rx={10} fill={colors.white} {...outline} />
      <Path d="M58 88h112" fill="none" {...outline} />
      <Path d="M72 77h.1M84 77h.1M96 77h.1" fill="none" {...outline} strokeWidth={6} />
      <Path
        d="M76 106h44M76 122h30M76 138h36"
        fill="none"
        stroke={colors.light_neutral_3}
        strokeWidth={5}
        strokeLinecap="round"
      />
      <Circle cx={160} cy={150} r={31} fill={colors.warning_3} {...outline} />
      <Path d="M160 135v17M160 164h.1" fill="none" {...outline} strokeWidth={7} />
    </Illustration>
  );
}
