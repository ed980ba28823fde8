import type { InlineLinkProps } from '#/ui/components/InlineLink';
import { Text } from '#/ui/components/Text';

/** A true link, which the keyboard reaches and the browser offers to copy. */
export function InlineLink({ href, ...text }: InlineLinkProps) {
  const link = { href, hrefAttrs: { target: 'blank', rel: 'noopener' } };
  return <Text {...text} {...link} />;
}
