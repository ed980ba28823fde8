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
  /** Marks the text as a heading: 1 for the screen's title, 2 for a section. */
  headingLevel?: 1 | 2 | 3;
  /** Uses tabular digits, for amounts, codes and times that align in columns or update in place. */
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
  // These values make browsers lay text out as phones do: long words can break, and a text shrinks
  // only if its style sets `flexShrink`.
  font: { fontFamily, minWidth: 0, flexShrink: 0 },
  figures: { fontVariant: ['tabular-nums'] },
});

const weights = StyleSheet.create({
  '400': { fontWeight: '400' },
  '500': { fontWeight: '500' },
  '600': { fontWeight: '600' },
  '700': { fontWeight: '700' },
});
