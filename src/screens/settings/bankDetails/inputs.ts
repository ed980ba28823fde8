import type { BaseTextInputProps } from '#/ui/components/BaseTextInput';

type Input = Partial<BaseTextInputProps>;

/** Input props for codes such as an IBAN, which autocorrect and autofill must not change. */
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
