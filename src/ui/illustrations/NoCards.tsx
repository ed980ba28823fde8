import { G, Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function NoCards(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <G transform="rotate(-12 120 120)">
        <Rect x={50} y={62} width={130} height={82} rx={10} fill={colors.white} {...outline} />
        <Path d="M50 84h130" fill="none" stroke={colors.dark_neutral_5} strokeWidth={12} />
        <Path d="M64 128h26M100 128h12" fill="none" {...outline} />
      </G>
      <Rect x={66} y={96} width={130} height={82} rx={10} fill={colors.primary_3} {...outline} />
      <Path d="M66 118h130" fill="none" stroke={colors.dark_neutral_5} strokeWidth={12} />
      <Path d="M80 162h26M116 162h12" fill="none" {...outline} />
    </Illustration>
  );
}
