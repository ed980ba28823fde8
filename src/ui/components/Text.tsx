import type { Ref } from 'react';
import type { TextProps as NativeTextProps } from 'react-native';
import { StyleSheet, Text as NativeText } from 'react-native';

import type { FontWeight } from '#/ui/theme/theme';
import { fontFamily } from '#/ui/theme/theme';

export interface TextProps extends Omit<NativeTextProps, 'onPress'> {
  ref?: Ref<NativeText>;
  /** Wins over the weight in `style`. */
  fontWeight?: FontWeight;
  lineBreakMode?: NativeTextProps['ellipsizeMode'];
  onClick?: () => void;
  /** Makes the text a heading: 1 names the screen, 2 a part of it. */
  headingLevel?: 1 | 2 | 3;
  /** Digits of one width: for amounts, codes and times, which stand in columns or change in place. */
  hasFigures?: boolean;
}

export function Text({
  fontWeight,
  lineBreakMode,
  ellipsizeMode = lineBreakMode,
  onClick,
  headingLevel,
  hasFigures = false,
  style,
  ...props
}: TextProps) {
  return (
    <NativeText
      maxFontSizeMultiplier={1}
      role={onClick && 'button'}
      {...(headingLevel && { role: 'heading', 'aria-level': headingLevel })}
      {...props}
      ellipsizeMode={ellipsizeMode}
      onPress={onClick}
      style={[styles.font, style, fontWeight && weights[fontWeight], hasFigures && styles.figures]}
    />
  );
}

const styles = StyleSheet.create({
  // Browsers break long words and keep texts wide as phones do: only `flexShrink` makes one give way.
  font: { fontFamily, minWidth: 0, flexShrink: 0 },
  figures: { fontVariant: ['tabular-nums'] },
});

const weights = StyleSheet.create({
  '400': { fontWeight: '400' },
  '500': { fontWeight: '500' },
  '600': { fontWeight: '600' },
  '700': { fontWeight: '700' },
});
