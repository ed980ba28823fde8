import type { TextProps as NativeTextProps } from 'react-native';
import { StyleSheet, Text as NativeText } from 'react-native';

import type { FontWeight } from '#/ui/theme/theme';
import { fontFamily } from '#/ui/theme/theme';

export interface TextProps extends Omit<NativeTextProps, 'onPress'> {
  /** Wins over the weight in `style`. */
  fontWeight?: FontWeight;
  lineBreakMode?: NativeTextProps['ellipsizeMode'];
  onClick?: () => void;
}

export function Text({
  fontWeight,
  lineBreakMode,
  ellipsizeMode = lineBreakMode,
  onClick,
  style,
  ...props
}: TextProps) {
  return (
    <NativeText
      maxFontSizeMultiplier={1}
      role={onClick && 'button'}
      {...props}
      ellipsizeMode={ellipsizeMode}
      onPress={onClick}
      style={[styles.font, style, fontWeight && weights[fontWeight]]}
    />
  );
}

const styles = StyleSheet.create({ font: { fontFamily } });

const weights = StyleSheet.create({
  '400': { fontWeight: '400' },
  '500': { fontWeight: '500' },
  '600': { fontWeight: '600' },
  '700': { fontWeight: '700' },
});
