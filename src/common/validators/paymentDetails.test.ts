/*
 * Tests which error code a payment gets, and that the first failing check decides it. One valid
 * payment for each of four currencies serves as a base, and the cases change a field or two of it.
 * The shared tables run against both validators, so they hold only cases on which the two agree;
 * the last suite covers the cases where they give different answers.
 */
import {
  createPaymentDetailsValidator,
  createPaymentDetailsValidatorWithErrors,
  type PaymentDetails,
} from '#/common/validators/paymentDetails';

/**
 * Each payment below reuses these fields, so they must satisfy the strictest rule among them.
 * 'Invoice 7' has 9 characters, and US dollar references of marqeta_crb may have no more than 10.
 */
const payment = { accountHolderName: 'Ann Neil', reference: 'Invoice 7', amount: 100 };
/**
 * The IBAN has to start with "BG", or the payment would fail the rule for lev.
 */
const BGN: PaymentDetails = {
  ...payment,
  provider: 'paynetics',
  currency: 'BGN',
  iban: 'BG80BNBG96611020345678',
  swift: 'BNBGBGSD',
};
/**
 * Euros are the only one of these currencies that requires the holder's address; the other three
 * reject it.
 */
const EUR: PaymentDetails = {
  ...payment,
  provider: 'mor',
  currency: 'EUR',
  iban: 'DE89370400440532013000',
  swift: 'DEUTDEFF',
  accountHolderAddress: 'Main Street 1',
  accountHolderCity: 'Berlin',
  accountHolderCountry: 'DE',
  accountHolderPostalCode: '10115',
};
const GBP: PaymentDetails = {
  ...payment,
  provider: 'mor',
  currency: 'GBP',
  accountNumber: '12345678',
  sortCode: '123456',
};
const USD: PaymentDetails = {
  ...payment,
  provider: 'marqeta_crb',
  currency: 'USD',
  accountNumber: '123456789',
  routingNumber: '021000021',
  accountType: 'checking',
};

const plain = createPaymentDetailsValidator();
const withErrors = createPaymentDetailsValidatorWithErrors();

// Several rows fix the order of the checks by breaking more than one rule at once. PLN is a
// supported currency of demo but has no field rules, so it fails at a later step with the same
// code as the unknown CHF. For a field of another currency, '' counts as present and is rejected,
// while null counts as absent. US dollars of paynetics pass the currency check and then fail,
// because no reference rules exist for that pair.
it.each<[string, PaymentDetails, string | undefined]>([
  ['a payment in lev', BGN, undefined],
  ['a payment in euros', EUR, undefined],
  ['a payment in pounds', GBP, undefined],
  ['a payment in dollars', USD, undefined],
  ['an unknown provider before all else', { provider: 'x' }, 'provider_not_supported'],
  ['an unknown currency', { ...EUR, currency: 'CHF' }, 'currency_not_supported'],
  [
    'a provider without payments',
    { ...EUR, provider: 'wirecard' },
    'provider_currency_not_supported',
  ],
  ['a currency of other providers', { ...USD, provider: 'mor' }, 'provider_currency_not_supported'],
  [
    'a currency without rules',
    { ...EUR, provider: 'demo', currency: 'PLN' },
    'currency_not_supported',
  ],
  [
    'an intermediary, whatever else is missing',
    {
      provider: 'demo',
      currency: 'PLN',
      paymentIntermediary: 'wise',
      paymentIntermediaryTransactionId: '1',
    },
    undefined,
  ],
  [
    'an intermediary without transaction',
    { ...EUR, paymentIntermediary: 'wise', paymentIntermediaryTransactionId: '' },
    'payment_intermediary_transaction_id_missing',
  ],
  [
    'an unknown intermediary',
    { ...EUR, paymentIntermediary: 'x' },
    'payment_intermediary_not_supported',
  ],
  [
    'the first of two missing fields',
    { ...EUR, accountHolderName: null, iban: null },
    'account_holder_missing',
  ],
  ['a field of another currency', { ...EUR, sortCode: '123456' }, 'sort_code_not_allowed'],
  [
    'an empty field of another currency',
    { ...GBP, accountHolderAddress: '' },
    'address_not_allowed',
  ],
  ['an absent field of another currency', { ...GBP, iban: null }, undefined],
  ['no reference rule', { ...USD, provider: 'paynetics' }, 'reference_invalid'],
  ['an IBAN with spaces', { ...EUR, iban: 'DE89 3704 0044 0532 0130 00' }, 'iban_invalid'],
  ['a foreign IBAN for lev', { ...BGN, iban: EUR.iban }, 'iban_invalid_for_bisera_payment'],
  ['a wrong sort code', { ...GBP, sortCode: '12345' }, 'account_number_or_sort_code_invalid'],
  [
    'a name that is too long',
    { ...BGN, accountHolderName: 'x'.repeat(36) },
    'account_holder_invalid',
  ],
  ['a large amount that nobody asked about', { ...BGN, amount: 1e9 }, undefined],
])('judges %s', (_, details, errorCode) => {
  expect(plain.validate(details)?.errorCode).toBe(errorCode);
  expect(withErrors.validate(details)?.errorCode).toBe(errorCode);
});

// The limits are inclusive: 100,000 lev pass and 100,000.01 do not. The lev limit applies to
// paynetics alone, so marqeta_paynetics may send 100,001.
it.each<[PaymentDetails, number, string | undefined]>([
  [BGN, 0, 'amount_negative_or_zero'],
  [BGN, 100_000, undefined],
  [BGN, 100_000.01, 'bisera_100k_limit_exceeded'],
  [{ ...BGN, provider: 'marqeta_paynetics' }, 100_001, undefined],
  [USD, 250_000, undefined],
  [USD, 250_001, 'crb_ach_limit_exceeded'],
])('limits %j to its scheme: %d', (details, amount, errorCode) => {
  for (const validator of [plain, withErrors]) {
    // Without this option the amount only has to be present, which is why the table above accepts
    // a billion lev.
    const failure = validator.validate({ ...details, amount }, { validateAmount: true });
    expect(failure?.errorCode).toBe(errorCode);
  }
});

describe('where the two validators differ', () => {
  it('explains an invalid reference', () => {
    // Pound references of mor may have 18 characters, so 19 is the shortest length that fails.
    const details = { ...GBP, reference: 'x'.repeat(19) };
    expect(plain.validate(details)).toEqual({
      errorCode: 'reference_invalid',
      validationContext: { specialSymbols: '/?:().+#=!%&*<>;{@', maxLength: 18 },
    });
    expect(withErrors.validate(details)).toMatchObject({
      errorCode: 'reference_invalid',
      errors: [{ code: 'max_string_length_exceeded' }],
    });
  });

  it('takes a foreign IBAN for lev of another provider', () => {
    // The plain validator demands a Bulgarian IBAN for any payment in lev, the other one only when
    // the provider is paynetics.
    const details = { ...BGN, provider: 'marqeta_paynetics', iban: EUR.iban };
    expect(plain.validate(details)?.errorCode).toBe('iban_invalid_for_bisera_payment');
    expect(withErrors.validate(details)).toBeUndefined();
  });

  it('takes an empty name', () => {
    // An empty string isn't missing, as only null and undefined are, so it gets past the required
    // fields. The plain validator then skips the name, while the other one validates it and
    // reports it as empty.
    const details = { ...GBP, accountHolderName: '' };
    expect(plain.validate(details)).toBeUndefined();
    expect(withErrors.validate(details)).toMatchObject({
      errorCode: 'account_holder_invalid',
      errors: [{ code: 'empty_value' }],
    });
  });
});
