/*
 * Decides whether an outgoing bank payment may be sent and reports the first rule it breaks. A
 * shared base class runs the checks in a fixed order: provider and currency, then the intermediary
 * or the required and forbidden fields, then the contents of the fields. Two subclasses supply the
 * steps that differ, namely the reference, the holder's name and the IBAN rule for lev. One of
 * them answers an invalid reference with the provider's limits, the other adds detailed errors for
 * references and names. The field validators come from factories that are passed in and called
 * anew for each check.
 */
import { hasValue } from '#/common/collections';
import { isNullOrEmpty } from '#/common/texts';
import {
  createAccountHolderNameValidator,
  createAccountHolderNameValidatorWithErrors,
} from '#/common/validators/accountHolderNames';
import { createIbanValidator } from '#/common/validators/iban';
import type {
  KeysErrors,
  PaymentDetailsKeys,
  PaymentDetailsValidationErrorCode,
} from '#/common/validators/paymentDetailsContracts';
import {
  BISERA_SCHEME_PAYMENT_LIMIT,
  CRB_ACH_PAYMENT_LIMIT,
  KEYS_ERRORS,
  SUPPORTED_CURRENCIES,
} from '#/common/validators/paymentDetailsRules';
import {
  createPaymentReferenceValidator,
  createPaymentReferenceValidatorWithErrors,
} from '#/common/validators/paymentReferences';
import { CURRENCIES, PROVIDERS, type ProviderAndCurrency } from '#/common/validators/providerRules';
import { createUkAccountNumberValidator } from '#/common/validators/ukAccount';
import type { ValidationError } from '#/common/validators/validationErrors';
import { Currency } from '#/contracts/general/currencies';
import { PaymentIntermediary, Provider } from '#/contracts/payments/providers';

/** An outgoing bank payment; an amount of 100 is a hundred euros, not cents. */
export type PaymentDetails = {
  /**
   * Every field may be absent or null, and provider and currency are plain strings here. They have
   * to be narrowed with hasValue before they can index the rule tables.
   */
  [Key in PaymentDetailsKeys]?: (Key extends 'amount' ? number : string) | null;
};

export interface PaymentDetailsOptions {
  /**
   * Off by default. The amount must be present even then, unless an intermediary handles the
   * payment, but its value isn't looked at.
   */
  validateAmount?: boolean;
}

export interface PaymentDetailsFailure {
  errorCode: PaymentDetailsValidationErrorCode;
  /** The provider's limits, which are set when the reference is invalid. */
  validationContext?: { specialSymbols?: string; maxLength?: number };
  /** The detailed errors, which are set when the reference or the holder's name is invalid. */
  errors?: ValidationError[];
}

type Details = Readonly<PaymentDetails>;

const PAYMENT_INTERMEDIARIES = new Set(Object.values(PaymentIntermediary));

/** The checks that both validators share. `validate` reports the first one that fails. */
abstract class PaymentDetailsSteps<ReferenceValidatorFactory, NameValidatorFactory> {
  /**
   * The two type parameters exist because the subclasses take factories with different results:
   * only some validators return a list of errors.
   */
  constructor(
    protected readonly paymentReferenceValidatorFactory: ReferenceValidatorFactory,
    protected readonly ibanValidatorFactory: typeof createIbanValidator,
    protected readonly accountHolderNameValidatorFactory: NameValidatorFactory,
    protected readonly ukAccountNumberValidator: typeof createUkAccountNumberValidator,
  ) {}

  protected abstract checkReference(details: Details): PaymentDetailsFailure | undefined;
  protected abstract checkAccountHolder(details: Details): PaymentDetailsFailure | undefined;
  /**
   * Called only after the IBAN has passed the general check, so an implementation needs to look at
   * nothing but the country.
   */
  abstract validateBiseraIban(details: Details): boolean;

  /** Returns the first failure, or undefined if the payment is valid. */
  validate(
    details: Details,
    { validateAmount = false }: PaymentDetailsOptions = {},
  ): PaymentDetailsFailure | undefined {
    const { provider, currency } = details;
    // The provider must be known before its currencies are looked up: for an unknown one the table
    // has no entry, and calling includes on it would throw.
    if (!hasValue(PROVIDERS, provider)) return { errorCode: 'provider_not_supported' };
    if (!hasValue(CURRENCIES, currency)) return { errorCode: 'currency_not_supported' };
    if (!this.validateSupportedCurrencies(provider, currency)) {
      return { errorCode: 'provider_currency_not_supported' };
    }
    // An intermediary validates the remaining fields of its payments itself.
    if (!isNullOrEmpty(details.paymentIntermediary)) return checkIntermediary(details);

    // Presence comes before content, so a missing IBAN is reported even if the reference is
    // invalid too.
    const fieldsError = this.validateRequiredFieldsCurrency(details);
    if (fieldsError) return { errorCode: fieldsError };
    // Each step returns undefined when it passes, and ?? runs the next step only in that case.
    // Reordering the steps changes which error is reported for a payment with several faults.
    return (
      this.checkReference(details) ??
      (validateAmount ? this.checkAmount(details) : undefined) ??
      this.checkIban(details) ??
      this.checkUkAccount(details) ??
      this.checkAccountHolder(details)
    );
  }

  validateSupportedCurrencies(provider: Provider, currency: Currency): boolean {
    return SUPPORTED_CURRENCIES[provider].includes(currency);
  }

  validateRequiredFieldsCurrency(details: Details): PaymentDetailsValidationErrorCode | undefined {
    // A provider may support a currency that has no field rules, such as PLN for demo. The lookup
    // then gives undefined, and the payment is refused here.
    const keysErrors = hasValue(CURRENCIES, details.currency) && KEYS_ERRORS[details.currency];
    if (!keysErrors) return 'currency_not_supported';
    // The loose comparison with null also covers undefined, but not ''. An empty string therefore
    // satisfies a required field and violates a forbidden one. Required fields are examined first.
    return (
      findKeyError(keysErrors.required, (key) => details[key] == null) ??
      findKeyError(keysErrors.notAllowed, (key) => details[key] != null)
    );
  }

  isAmountPositive(amount: number): boolean {
    // NaN fails this comparison as well, so an amount that isn't a number is treated like zero.
    return amount > 0;
  }

  /**
   * The limit itself is still allowed, and payments outside the scheme always pass. An undefined
   * amount becomes NaN, which fails the comparison for a payment within the scheme.
   */
  validateBisera100kLimitation({ amount, ...pair }: Details): boolean {
    return !isBiseraPayment(pair) || Number(amount) <= BISERA_SCHEME_PAYMENT_LIMIT;
  }

  validateCrbLimitation({ provider, currency, amount }: Details): boolean {
    // Only this pair of provider and currency is limited; US dollars sent through another provider
    // are not.
    const isAchPayment = provider === Provider.MarqetaCrb && currency === Currency.USD;
    return !isAchPayment || Number(amount) <= CRB_ACH_PAYMENT_LIMIT;
  }

  /**
   * The test for a positive amount comes first, so the limits below never see NaN, zero or a
   * negative number.
   */
  private checkAmount(details: Details): PaymentDetailsFailure | undefined {
    if (!this.isAmountPositive(Number(details.amount))) {
      return { errorCode: 'amount_negative_or_zero' };
    }
    if (!this.validateBisera100kLimitation(details)) {
      return { errorCode: 'bisera_100k_limit_exceeded' };
    }
    if (!this.validateCrbLimitation(details)) return { errorCode: 'crb_ach_limit_exceeded' };
    return undefined;
  }

  private checkIban(details: Details): PaymentDetailsFailure | undefined {
    // Payments in pounds and dollars have no IBAN and pass. For euros and lev, the required fields
    // have already ruled out null.
    if (details.iban == null) return undefined;
    const { originalIsValid } = this.ibanValidatorFactory().validate(details.iban);
    if (!originalIsValid) return { errorCode: 'iban_invalid' };
    // Comes second, so a malformed IBAN is reported as invalid rather than as foreign.
    if (!this.validateBiseraIban(details)) return { errorCode: 'iban_invalid_for_bisera_payment' };
    return undefined;
  }

  private checkUkAccount({ accountNumber, sortCode }: Details): PaymentDetailsFailure | undefined {
    // A payment in dollars has an account number but no sort code, so this check leaves it alone.
    if (isNullOrEmpty(accountNumber) || isNullOrEmpty(sortCode)) return undefined;
    const { originalIsValid } = this.ukAccountNumberValidator().validate({
      accountNumber,
      sortCode,
    });
    return originalIsValid ? undefined : { errorCode: 'account_number_or_sort_code_invalid' };
  }
}

export class PaymentDetailsValidator extends PaymentDetailsSteps<
  typeof createPaymentReferenceValidator,
  typeof createAccountHolderNameValidator
> {
  validateBiseraIban({ currency, iban }: Details): boolean {
    // The provider doesn't matter here, unlike in the other validator: lev always need a Bulgarian
    // IBAN.
    return currency !== Currency.BGN || isBulgarian(iban);
  }

  protected checkReference({ provider, currency, reference }: Details) {
    const validator = this.paymentReferenceValidatorFactory({ currency, provider });
    // The factory returns undefined for a pair without reference rules. Such a payment fails too,
    // and both limits in the context are then undefined.
    if (validator?.validate(reference ?? '').originalIsValid) return undefined;
    return {
      errorCode: 'reference_invalid' as const,
      validationContext: {
        specialSymbols: validator?.specialSymbols,
        maxLength: validator?.maxLength,
      },
    };
  }

  protected checkAccountHolder({ provider, currency, accountHolderName }: Details) {
    // An empty name passes without being validated. Null can't arrive here from validate, because
    // the required fields reject it first.
    if (isNullOrEmpty(accountHolderName)) return undefined;
    const validator = this.accountHolderNameValidatorFactory({ currency, provider });
    if (validator?.validate(accountHolderName).originalIsValid) return undefined;
    return { errorCode: 'account_holder_invalid' as const };
  }
}

export class PaymentDetailsValidatorWithErrors extends PaymentDetailsSteps<
  typeof createPaymentReferenceValidatorWithErrors,
  typeof createAccountHolderNameValidatorWithErrors
> {
  validateBiseraIban({ iban, ...pair }: Details): boolean {
    // Lev sent through a provider other than paynetics may go to a foreign IBAN.
    return !isBiseraPayment(pair) || isBulgarian(iban);
  }

  protected checkReference({ provider, currency, reference }: Details) {
    const validator = this.paymentReferenceValidatorFactory({ currency, provider });
    const result = validator?.validate(reference ?? '');
    if (result?.originalIsValid) return undefined;
    // The errors are undefined if the pair has no reference rules, because then no validator ran.
    return { errorCode: 'reference_invalid' as const, errors: result?.errors };
  }

  protected checkAccountHolder({ provider, currency, accountHolderName }: Details) {
    const validator = this.accountHolderNameValidatorFactory({ currency, provider });
    // An empty name is validated like any other, so the failure carries an "empty_value" error.
    const result = validator?.validate(accountHolderName ?? '');
    if (result?.originalIsValid) return undefined;
    return { errorCode: 'account_holder_invalid' as const, errors: result?.errors };
  }
}

export function createPaymentDetailsValidator() {
  // The factories are passed on without being called, since the rules to use depend on the
  // provider and currency of each payment.
  return new PaymentDetailsValidator(
    createPaymentReferenceValidator,
    createIbanValidator,
    createAccountHolderNameValidator,
    createUkAccountNumberValidator,
  );
}

export function createPaymentDetailsValidatorWithErrors() {
  return new PaymentDetailsValidatorWithErrors(
    createPaymentReferenceValidatorWithErrors,
    createIbanValidator,
    createAccountHolderNameValidatorWithErrors,
    createUkAccountNumberValidator,
  );
}

/**
 * For these payments nothing after this point is checked, so missing names, references or amounts
 * go unreported here. The intermediary itself is judged before its transaction.
 */
function checkIntermediary(details: Details): PaymentDetailsFailure | undefined {
  if (!hasValue(PAYMENT_INTERMEDIARIES, details.paymentIntermediary)) {
    return { errorCode: 'payment_intermediary_not_supported' };
  }
  if (isNullOrEmpty(details.paymentIntermediaryTransactionId)) {
    return { errorCode: 'payment_intermediary_transaction_id_missing' };
  }
  return undefined;
}

function findKeyError(keysErrors: KeysErrors, isWrong: (key: PaymentDetailsKeys) => boolean) {
  // Object.keys returns these names in the order in which they were written, and that makes the
  // first wrong field predictable. If no field is wrong, wrongKey is undefined and so is the
  // result.
  const keys = Object.keys(keysErrors) as PaymentDetailsKeys[];
  const wrongKey = keys.find(isWrong);
  return wrongKey && keysErrors[wrongKey];
}

function isBiseraPayment({ provider, currency }: Partial<ProviderAndCurrency>): boolean {
  return provider === Provider.Paynetics && currency === Currency.BGN;
}

function isBulgarian(iban: string | null | undefined): boolean {
  // The comparison is case-sensitive and starts at the first character, so 'bg80' or a leading
  // space doesn't count as Bulgarian.
  return Boolean(iban?.startsWith('BG'));
}
