import { reportError } from '#/platform/crashReporting';
import { openLink } from '#/platform/links';
import { Text, type TextProps } from '#/ui/components/Text';

export interface InlineLinkProps extends Pick<TextProps, 'style' | 'fontWeight' | 'children'> {
  href: string;
}

/** Words within a text that open a page in the system's browser. */
export function InlineLink({ href, ...text }: InlineLinkProps) {
  return <Text {...text} role="link" onClick={() => openLink(href).catch(reportError)} />;
}
