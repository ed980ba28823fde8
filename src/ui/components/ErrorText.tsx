import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

import { os } from '#/platform/os';
import { Text, type TextProps } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props extends Omit<TextProps, 'children' | 'role'> {
  /** Without one the line stays free, so that nothing jumps; leave the component out otherwise. */
  children?: string;
}

/** What went wrong, in the place it concerns. Screen readers read it out as it appears. */
export function ErrorText({ children, style, ...props }: Props) {
  useEffect(() => {
    // The other platforms follow live regions.
    if (os === 'ios' && children) AccessibilityInfo.announceForAccessibility(children);
  }, [children]);

  return (
    <Text {...props} role="alert" aria-live="assertive" style={[text(13, colors.danger_5), style]}>
      {children || ' '}
    </Text>
  );
}
