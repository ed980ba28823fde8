import type { TextStyle } from 'react-native';

import { os } from '#/platform/os';

export const colors = {
  primary_1: '#EAFEEE',
  primary_2: '#C7FFD8',
  primary_3: '#57F2A6',
  primary_4: '#25E298',
  primary_5: '#1BC291',
  primary_6: '#07645F',

  info_1: '#EBF9FE',
  info_2: '#CFEDFF',
  info_3: '#72BFF6',
  info_4: '#197DE3',
  info_5: '#0C54A6',
  info_6: '#042C63',

  warning_1: '#FFF9E5',
  warning_2: '#FFE8A3',
  warning_3: '#FFC852',
  warning_4: '#FFAE19',
  warning_5: '#E07A06',
  warning_6: '#89480B',

  danger_1: '#FFF0EB',
  danger_2: '#FFC8B9',
  danger_3: '#FF817C',
  danger_4: '#FF4C56',
  danger_5: '#D93047',
  danger_6: '#931940',

  light_neutral_1: '#F4F5F6',
  light_neutral_2: '#E9EBEC',
  light_neutral_3: '#D8DBDF',
  light_neutral_4: '#C1C6CC',
  light_neutral_5: '#A5ADB6',
  light_neutral_6: '#89949F',

  dark_neutral_1: '#73808C',
  dark_neutral_2: '#616B75',
  dark_neutral_3: '#4F575E',
  dark_neutral_4: '#3C4248',
  dark_neutral_5: '#2A2E32',
  dark_neutral_6: '#000000',

  light_neutral_1_a50: '#F9FAFA',
  gray_4: '#BEC6D1',
  gray_8: '#505459',
  gray_9: '#303131',
  dark_with_opacity: 'rgba(0,0,0,0.35)',
  touchableHighlight: '#f1f4ff',
  white: '#FFFFFF',
  activityIndicator: os === 'ios' ? '#9097A0' : '#4189FF',
} as const;

export const typography = {
  font_size_11: 11,
  font_size_12: 12,
  font_size_14: 14,
  font_size_15: 15,
  font_size_16: 16,
  font_size_17: 17,
  font_size_20: 20,
  font_size_22: 22,
  font_size_24: 24,
  font_size_28: 28,
  font_size_40: 40,

  font_weight_400: '400',
  font_weight_500: '500',
  font_weight_600: '600',
  font_weight_700: '700',
} as const;

export type FontWeight = '400' | '500' | '600' | '700';

export const fontFamily = 'Inter';

const lineHeights: Record<number, number> = {
  11: 13,
  12: 16,
  14: 18,
  15: 20,
  16: 21,
  17: 22,
  20: 25,
  22: 28,
  28: 34,
  40: 50,
};

const letterSpacings: Record<number, number> = {
  11: 0,
  12: 0,
  14: 0,
  15: -0.005,
  16: -0.005,
  17: -0.005,
  20: -0.01,
  22: -0.03,
  28: -0.03,
};

/** Returns the text style for a font size. Sizes outside the scale get the default line height. */
export function text(
  fontSize: number,
  color: string = colors.dark_neutral_6,
  fontWeight: FontWeight = '400',
) {
  return {
    fontSize,
    fontWeight,
    color,
    lineHeight: lineHeights[fontSize],
    letterSpacing: letterSpacings[fontSize],
    fontFamily,
  } satisfies TextStyle;
}
