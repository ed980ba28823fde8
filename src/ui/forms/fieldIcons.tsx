/*
 * Draws the calendar and clock icons as outlines on a 14 by 14 grid, with size and colour taken
 * from a text style.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { dateTimePickerStyles } from './dateTimePickerStyles';

/**
 * Splits the merged style into SVG props and the remaining style. Later entries win: `{ width: 20
 * }` gives width 20, while height 14 and the stroke colour stay at their defaults.
 */
function faceOf(style: StyleProp<TextStyle>) {
  const { width, height, color, ...rest } = StyleSheet.flatten([dateTimePickerStyles.icon, style]);
  return {
    width: Number(width),
    height: Number(height),
    stroke: color,
    style: rest,
    viewBox: '0 0 14 14',
    fill: 'none',
    strokeWidth: 1.2,
    strokeLinecap: 'round' as const,
    strokeLinejoin: 'round' as const,
  };
}

export function CalendarIcon({ style }: { style?: StyleProp<TextStyle> }) {
  return (
    <Svg {...faceOf(style)}>
      <Rect x={1.2} y={2.2} width={11.6} height={10.6} rx={2} />
      <Path d="M1.2 5.6h11.6M4.3 1v2.4M9.7 1v2.4" />
    </Svg>
  );
}

export function ClockIcon({ style }: { style?: StyleProp<TextStyle> }) {
  return (
    <Svg {...faceOf(style)}>
      <Circle cx={7} cy={7} r={5.8} />
      <Path d="M7 3.8V7l2.2 1.4" />
    </Svg>
  );
}
