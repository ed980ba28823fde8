import type { TFunction } from 'i18next';
import { cloneElement, Fragment, type ReactElement } from 'react';

import type { MessageKey } from '#/i18n/languages';
import { getTextParts } from '#/i18n/taggedText';

interface Props {
  i18nKey: MessageKey;
  t: TFunction;
  values?: Record<string, unknown>;
  /** `components[N]` wraps the text between the tags `<N>` and `</N>`. */
  components: ReactElement[];
}

/** Renders a translation whose tagged parts have their own components. Use it inside a `Text`. */
export function TaggedText({ i18nKey, t, values, components }: Props) {
  return getTextParts(t, i18nKey, values).map(({ text, tag }, index) => {
    const component = tag === undefined ? undefined : components[tag];
    return component ? (
      cloneElement(component, { key: index }, text)
    ) : (
      <Fragment key={index}>{text}</Fragment>
    );
  });
}
