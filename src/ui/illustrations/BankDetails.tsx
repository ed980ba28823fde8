import { Circle, Path, Rect } from 'react-native-svg';

import type { IllustrationProps } from '#/ui/illustrations/Illustration';
import { Illustration, outline } from '#/ui/illustrations/Illustration';
import { colors } from '#/ui/theme/theme';

export function BankDetails(props: IllustrationProps) {
  return (
    <Illustration {...props}>
      <Path d="M54 96l66-38l66 38z" fill={colors.white} {...outline} />
      <Circle cx={120} cy={80} r={7} fill={colors.primary_3} {...outline} />
      {[70, 104, 138].map((x) => (
        <Rect key={x} x={x} y={104} width={16} height={52} fill={colors.white} {...outline} />
      ))}
      <Rect x={54} y={160} width={132} height={16} rx={4} fill={colors.white} {...outline} />
      <Circle cx={172} cy={150} r={26} fill={colors.primary_3} {...outline} />
      <Path d="M172 138v24M160 150h24" fill="none" {...outline} />
    </Illustration>
  );
}
