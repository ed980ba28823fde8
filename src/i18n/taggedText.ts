import type { TFunction } from 'i18next';

import type { MessageKey } from '#/i18n/languages';

export interface TextPart {
  text: string;
  /** The number of the tag around this part; plain text has none. */
  tag?: number;
}

/**
 * The parts of a text such as "Enter your <0>new</0> code". The template is split before its values
 * are filled in, so that a value may hold "<" or anything else that looks like a tag.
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
