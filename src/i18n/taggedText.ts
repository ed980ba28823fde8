import type { TFunction } from 'i18next';

import type { MessageKey } from '#/i18n/languages';

export interface TextPart {
  text: string;
  /** The number of the enclosing tag, or undefined for plain text. */
  tag?: number;
}

/**
 * Splits a translation such as "Enter your <0>new</0> code" into plain and tagged parts. It splits
 * before interpolating, so a value that looks like a tag stays plain text.
 */
export function getTextParts(
  t: TFunction,
  key: MessageKey,
  values: Record<string, unknown> = {},
): TextPart[] {
  const template: string = t(key, { ...values, skipInterpolation: true });
  const parts: TextPart[] = [];
  let end = 0;
  for (const match of template.matchAll(/<(\d+)>([\s\S]*?)<\/\1>/g)) {
    const [whole, tag, content = ''] = match;
    parts.push({ text: template.slice(end, match.index) }, { text: content, tag: Number(tag) });
    end = match.index + whole.length;
  }
  parts.push({ text: template.slice(end) });
  return parts
    .filter(({ text }) => text)
    .map((part) => ({ ...part, text: fillIn(part.text, values) }));
}

function fillIn(template: string, values: Record<string, unknown>) {
  return template.replace(/{{\s*(\w+)\s*}}/g, (_, name: string) => String(values[name] ?? ''));
}
