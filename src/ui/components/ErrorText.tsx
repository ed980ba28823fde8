import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

import { os } from '#/platform/os';
import { Text, type TextProps } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props extends Omit<TextProps, 'children' | 'role'> {
  /**
   * Without a message, an empty line is rendered so that the layout doesn't shift later. To take up
   * no space, don't render the component.
   */
  children?: string;
}

/** An inline error message, which screen readers announce when it appears. */
export function ErrorText({ children, style, ...props }: Props) {
  useEffect(() => {
    // iOS has no live regions, so the message must be announced explicitly.
    if (os === 'ios' && children) AccessibilityInfo.announceForAccessibility(children);
  }, [children]);

  return (
    <Text {...props} role="alert" aria-live="assertive" style={[text(13, colors.danger_5), style]}>
      {children || ' '}
    </Text>
  );
}
