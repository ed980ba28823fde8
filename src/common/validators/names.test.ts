/*
 * Tests name conversion and validation end to end: the generic name validators, the account holder
 * validators that are chosen by provider and currency, and the transliteration to Latin letters.
 * The first suite runs the same cases against the plain validators and against those that also
 * list errors, so both families must agree on the transformed text and on the two validity flags.
 * The error lists and the transliteration have their own tests below.
 */
import {
  createAccountHolderNameValidator,
  createAccountHolderNameValidatorWithErrors,
  morDefaultConfig,
} from '#/common/validators/accountHolderNames';
import {
  createGenericNameValidator,
  createGenericNameValidatorWithErrors,
  PassportNameValidationConfig,
  PassportNameValidationWithErrorsConfig,
  RailsbankEnduserNameValidationConfig,
  RailsbankEnduserNameValidationWithErrorsConfig,
} from '#/common/validators/names';
import { transliterate } from '#/common/validators/transliterate';

describe.each([
  [
    'plain',
    createGenericNameValidator(RailsbankEnduserNameValidationConfig),
    createGenericNameValidator(PassportNameValidationConfig),
    createAccountHolderNameValidator,
  ],
  [
    'with errors',
    createGenericNameValidatorWithErrors(RailsbankEnduserNameValidationWithErrorsConfig),
    createGenericNameValidatorWithErrors(PassportNameValidationWithErrorsConfig),
    createAccountHolderNameValidatorWithErrors,
  ],
])('name validators, %s', (_, railsbank, passport, createForAccountHolder) => {
  // The flags differ when cleaning repairs a name: 'Ann # Neil' fails as typed, but its converted
  // form 'Ann Neil' passes. '##' loses both symbols and ends up empty, so neither form is valid.
  it.each([
    ["Ann-Marie O'Neil", "Ann-Marie O'Neil", true, true],
    ['Ann # Neil', 'Ann Neil', false, true],
    ['Ann\nNeil ', 'Ann Neil', false, true],
    ['Zoë Żółć', 'Zoe Zolc', false, true],
    ['A'.repeat(30), 'A'.repeat(30), false, false],
    ['', '', false, false],
    ['##', '', false, false],
  ])('converts the passport name %j', (text, transformed, originalIsValid, transformedIsValid) => {
    expect(passport.validate(text)).toMatchObject({
      transformed,
      originalIsValid,
      transformedIsValid,
    });
  });

  it('cuts a long name where that is allowed', () => {
    // The input has 45 characters. Cutting it at 40 leaves the 39 letters and a space, and the
    // final trim removes that space.
    const start = `${'a'.repeat(39)}`;
    expect(railsbank.validate(`${start} bcdef`)).toMatchObject({
      transformed: start,
      originalIsValid: false,
      transformedIsValid: true,
    });
  });

  it.each([
    ['paynetics', 'BGN', 35],
    ['marqeta_paynetics', 'GBP', 35],
    ['paynetics', 'EUR', 140],
    ['mor', 'GBP', 50],
    ['marqeta_crb', 'USD', 50],
    ['marqeta_emi', 'EUR', 70],
  ])('limits account holders of %s in %s to %d characters', (provider, currency, maxLength) => {
    const validator = createForAccountHolder({ provider, currency });
    // A Cyrillic letter shows that these names are accepted without transliteration. One letter
    // more fails even after conversion, so the name isn't shortened to fit.
    expect(validator?.validate('Я'.repeat(maxLength)).originalIsValid).toBe(true);
    expect(validator?.validate('Я'.repeat(maxLength + 1)).transformedIsValid).toBe(false);
  });

  // 'constructor' and 'toString' exist on every plain object through its prototype, so a lookup by
  // key must not mistake them for rules.
  it.each([
    ['wirecard', 'EUR'],
    ['mor', 'USD'],
    ['marqeta_crb', 'EUR'],
    ['other', 'EUR'],
    ['constructor', 'name'],
    ['demo', 'toString'],
  ])('has no account holders for %s in %s', (provider, currency) => {
    expect(createForAccountHolder({ provider, currency })).toBeUndefined();
  });

  it('only normalises the spaces of an account holder', () => {
    const demo = createForAccountHolder({ provider: 'demo-2', currency: 'USD' });
    expect(demo?.validate('李  №1 ').transformed).toBe('李 №1');
    expect(demo?.validate('x'.repeat(5000)).originalIsValid).toBe(true);
  });
});

it('lists what is wrong with a name', () => {
  const codes = (text: string, config = morDefaultConfig) =>
    createGenericNameValidatorWithErrors(config)
      .testForErrors(text)
      .map(({ code }) => code);
  expect(codes('')).toEqual(['empty_value']);
  expect(codes(' Ann  Neil')).toEqual(['excess_empty_spaces', 'leading_or_trailing_empty_spaces']);

  const passport = createGenericNameValidatorWithErrors(PassportNameValidationWithErrorsConfig);
  // The text has 1 + 27 + 1 + 1 = 30 characters. The repeated '#' is reported once, and the length
  // error comes before the symbol error.
  expect(passport.validate(`#${'A'.repeat(27)}€#`).errors).toMatchObject([
    { code: 'max_string_length_exceeded', expected: 27, received: 30 },
    { code: 'symbol_not_allowed', expected: "/[A-Z a-z0-9-'.]/g", received: '#€' },
  ]);
});

it.each([
  ['Щъркелов Юлий', 'Shtarkelov Yuliy'],
  ['Γιώργος Ψαρρός', 'Giorgos Psarros'],
  ['Łukasz Strauß Øst', 'Lukasz Strauss Ost'],
  ['İpek Iğdır', 'Ipek Igdir'],
  ['D’Angelo', "D'Angelo"],
  ['王 ^`', '王 ^`'],
])('writes %s as %s', (text, latin) => {
  expect(transliterate(text)).toBe(latin);
  // NFD splits letters such as 'ğ' into a base letter and a combining mark, and the result must be
  // the same for both spellings.
  expect(transliterate(text.normalize('NFD'))).toBe(latin);
});
