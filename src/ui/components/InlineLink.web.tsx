import type { InlineLinkProps } from '#/ui/components/InlineLink';
import { Text } from '#/ui/components/Text';

/** Renders a real anchor, so that it is keyboard-focusable and the browser can copy its URL. */
export function InlineLink({ href, ...text }: InlineLinkProps) {
  const link = { href, hrefAttrs: { target: 'blank', rel: 'noopener' } };
  return <Text {...text} {...link} />;
}
