/*
 * Tests the rules for payment references by probing the validators one character at a time,
 * instead of reading their configuration. For each pair of provider and currency it derives the
 * full set of accepted characters and checks the maximum length, in the plain variant and in the
 * one with errors. Further tests cover pairs without rules, the symbols shown to users and the
 * error lists.
 */
import {
  createCrbDescriptionValidator,
  createGenericPaymentFieldValidator,
  createPaymentReferenceValidator,
  createPaymentReferenceValidatorWithErrors,
} from '#/common/validators/paymentReferences';

/**
 * The 95 printable characters, from the space (code 32) to the tilde (code 126).
 */
const ASCII = Array.from({ length: 95 }, (_, index) => String.fromCharCode(32 + index));

// Each row lists a provider, a currency, the maximum length and the allowed special characters.
describe.each([
  ['mor', 'GBP', 18, ' /?:().+#=!%&*<>;{@'],
  ['mor', 'EUR', 35, " /-?:().,'+"],
  ['marqeta_crb', 'USD', 10, ASCII.join('')],
  ['paynetics', 'BGN', 35, ' /-?:().,+'],
  ['paynetics', 'EUR', 35, ' /-?:().,+'],
  ['marqeta_paynetics', 'GBP', 35, ' \t\n/-?:().,\'+#=!"%&*<>;{@'],
  ['marqeta_emi', 'EUR', 35, " /-?:().,'+"],
  ['demo', 'BGN', 35, ' /-?:().,+'],
  ['demo', 'EUR', 35, " /-?:().,'+"],
  ['demo-2', 'GBP', 18, ' /?:().+#=!%&*<>;{@'],
  ['demo-2', 'USD', 10, ASCII.join('')],
])('references of %s in %s', (provider, currency, maxLength, symbols) => {
  it.each([
    ['plain', createPaymentReferenceValidator({ provider, currency })],
    ['with errors', createPaymentReferenceValidatorWithErrors({ provider, currency })],
  ])('%s', (_, validator) => {
    // Each character is tried alone as a whole reference, so a single space counts as valid here.
    // The last four candidates lie outside printable ASCII; only the row for marqeta_paynetics
    // accepts the tab and the line break.
    const accepted = [...ASCII, '\t', '\n', 'é', 'Я'].filter(
      (character) => validator?.validate(character).originalIsValid,
    );
    // Letters and digits are allowed in every row, so the rows list only the rest. The set absorbs
    // the duplicates of rows that list all of ASCII.
    const expected = new Set([
      ...symbols,
      ...ASCII.filter((character) => /[a-z0-9]/i.test(character)),
    ]);
    // Comparing whole sets catches a character that is wrongly accepted as well as one that is
    // wrongly refused.
    expect(new Set(accepted)).toEqual(expected);

    const longest = 'x'.repeat(maxLength);
    expect(validator?.validate(longest).originalIsValid).toBe(true);
    // A reference that is too long is cut: with a limit of 18, 19 letters are invalid but become
    // 18.
    expect(validator?.validate(`${longest}x`)).toMatchObject({
      originalIsValid: false,
      transformed: longest,
    });
    expect(validator?.validate('').originalIsValid).toBe(false);
    // The Cyrillic letter is dropped rather than transliterated.
    expect(validator?.validate('aЯb')).toMatchObject({ originalIsValid: false, transformed: 'ab' });
  });
});

// The first pair is a supported currency of its provider, yet it has no reference rules, so the
// factories return undefined.
it.each([
  ['paynetics', 'USD'],
  ['mor', 'BGN'],
  ['wirecard', 'EUR'],
  ['other', 'EUR'],
])('there are no references for %s in %s', (provider, currency) => {
  expect(createPaymentReferenceValidator({ provider, currency })).toBeUndefined();
  expect(createPaymentReferenceValidatorWithErrors({ provider, currency })).toBeUndefined();
});

it('shows which special characters are allowed', () => {
  const shown = (provider: string, currency: string) =>
    createPaymentReferenceValidator({ provider, currency })?.specialSymbols;
  // The space is allowed for this pair but isn't shown.
  expect(shown('paynetics', 'GBP')).toBe('/-?:().,\'+#=!"%&*<>;{@');
  // String.raw keeps the backslashes as they are, and the backtick is added separately because it
  // would end the template. The last literal stands for two backslashes.
  expect(shown('marqeta_crb', 'USD')).toBe(
    String.raw`^ !_\-@'` + '`' + String.raw`()#\"*\]+{}|~$%&,:.-` + '\\\\',
  );
  // Each backslash counts as a character of its own in this length.
  expect(shown('marqeta_crb', 'USD')).toHaveLength(31);
});

it('lists what is wrong with a description', () => {
  const description = createCrbDescriptionValidator();
  expect(description.testForErrors('')).toMatchObject([{ code: 'empty_value' }]);
  expect(description.testForErrors('x'.repeat(12))).toMatchObject([
    { code: 'max_string_length_exceeded', expected: 10, received: 12 },
  ]);
  // This validator has no limit that 5,000 characters would reach, and a valid text comes with an
  // empty list of errors.
  expect(createGenericPaymentFieldValidator().validate('x'.repeat(5000))).toMatchObject({
    originalIsValid: true,
    errors: [],
  });
});
