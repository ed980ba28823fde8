import { reportError } from '#/platform/crashReporting';
import { openLink } from '#/platform/links';
import { Text, type TextProps } from '#/ui/components/Text';

export interface InlineLinkProps extends Pick<TextProps, 'style' | 'fontWeight' | 'children'> {
  href: string;
}

/** A link inside a text, which opens its URL in the system browser. */
export function InlineLink({ href, ...text }: InlineLinkProps) {
  return <Text {...text} role="link" onClick={() => openLink(href).catch(reportError)} />;
}
