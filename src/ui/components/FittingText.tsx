import { Text, type TextProps } from '#/ui/components/Text';

/** A single line of text that shrinks its font to fit, so that an amount is never truncated. */
export function FittingText(props: TextProps) {
  return <Text {...props} numberOfLines={1} adjustsFontSizeToFit />;
}
