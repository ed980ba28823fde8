import type { BaseTextInputProps } from '#/ui/components/BaseTextInput';

type Input = Partial<BaseTextInputProps>;

/** For letters and digits that must stay as they were typed. */
export const codeInput = {
  autoCapitalize: 'characters',
  autoComplete: 'off',
  autoCorrect: false,
  spellCheck: false,
} satisfies Input;

export const numberInput = { inputMode: 'numeric', autoComplete: 'off' } satisfies Input;

export const nameInput = {
  autoCapitalize: 'words',
  autoCorrect: false,
  spellCheck: false,
} satisfies Input;
