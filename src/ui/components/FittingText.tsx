import { Text, type TextProps } from '#/ui/components/Text';

/** One line that gets smaller where it lacks room: an amount must never be cut off. */
export function FittingText(props: TextProps) {
  return <Text {...props} numberOfLines={1} adjustsFontSizeToFit />;
}
