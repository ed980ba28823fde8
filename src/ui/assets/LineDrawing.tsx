import Svg, { Path } from 'react-native-svg';

import { colors } from '#/ui/theme/theme';

export interface LineDrawingProps {
  size?: number;
  color?: string;
}

/** A small icon drawn as one stroked path on a 24x24 grid. */
export function LineDrawing({
  size = 24,
  color = colors.dark_neutral_5,
  path,
}: LineDrawingProps & { path: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Path
        d={path}
        fill="none"
        stroke={color}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
