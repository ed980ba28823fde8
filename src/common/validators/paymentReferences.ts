/*
 * Cleans and checks payment text against length limits and a pattern of allowed characters. The
 * factories take the limits from the rule for a provider and currency, or from a fixed rule, and
 * the classes hold them as a PaymentFieldConfig. Both classes delegate to convertField and
 * isFieldValid, so they treat a text alike under the same config; the one with errors can also
 * list what is wrong.
 */
import { BaseValidator } from '#/common/validators/BaseValidator';
import { BaseValidatorWithErrors } from '#/common/validators/BaseValidatorWithErrors';
import { findRule, type ProviderAndCurrency } from '#/common/validators/providerRules';
import {
  CRB_REFERENCE_RULE,
  PRINTABLE_ASCII,
  REFERENCE_RULES,
  type ReferenceRule,
} from '#/common/validators/referenceRules';
import { removeInvalidSymbols } from '#/common/validators/symbols';
import {
  emptyValueError,
  findTextErrors,
  type ValidationError,
} from '#/common/validators/validationErrors';

export interface PaymentFieldConfig {
  minStringLength?: number;
  maxStringLength?: number;
  /** Matches one allowed character. It must have the "g" flag. */
  allowedSymbols: RegExp;
}

export const GenericDescriptionValidationConfig: PaymentFieldConfig = {
  minStringLength: 1,
  allowedSymbols: PRINTABLE_ASCII,
};

export class PaymentReferenceValidator extends BaseValidator<string> {
  private readonly config: PaymentFieldConfig;

  constructor(private readonly rule: ReferenceRule) {
    super();
    this.config = toFieldConfig(rule);
  }

  get specialSymbols() {
    return this.rule.specialSymbols;
  }

  get maxLength() {
    return this.rule.maxLength;
  }

  convert(text: string): string {
    return convertField(text, this.config);
  }

  isResultValid(text = ''): boolean {
    return isFieldValid(text, this.config);
  }
}

export class PaymentReferenceValidatorWithErrors extends BaseValidatorWithErrors<string> {
  constructor(private readonly config: PaymentFieldConfig) {
    super();
  }

  convert(text: string): string {
    return convertField(text, this.config);
  }

  isResultValid(text = ''): boolean {
    return isFieldValid(text, this.config);
  }

  /**
   * Checks the text as given, without converting it first. Null, undefined and '' yield the single
   * empty-value error and skip the length and symbol checks.
   */
  testForErrors(text: string | null | undefined): ValidationError[] {
    if (!text) return [emptyValueError()];
    const { minStringLength, maxStringLength, allowedSymbols } = this.config;
    return findTextErrors(text, {
      minLength: minStringLength,
      maxLength: maxStringLength,
      allowedSymbols,
    });
  }
}

/** Returns undefined if the provider does not support payments in the currency. */
export function createPaymentReferenceValidator(pair: ProviderAndCurrency) {
  const rule = findRule(REFERENCE_RULES, pair);
  return rule && new PaymentReferenceValidator(rule);
}

/**
 * Like createPaymentReferenceValidator, gives undefined when findRule has no rule for the pair.
 */
export function createPaymentReferenceValidatorWithErrors(pair: ProviderAndCurrency) {
  const rule = findRule(REFERENCE_RULES, pair);
  return rule && new PaymentReferenceValidatorWithErrors(toFieldConfig(rule));
}

export function createCrbDescriptionValidator() {
  return new PaymentReferenceValidatorWithErrors(toFieldConfig(CRB_REFERENCE_RULE));
}

/**
 * This config sets no maximum, so convert never shortens the text.
 */
export function createGenericPaymentFieldValidator() {
  return new PaymentReferenceValidatorWithErrors(GenericDescriptionValidationConfig);
}

function toFieldConfig({ maxLength, allowedSymbols }: ReferenceRule): PaymentFieldConfig {
  return { minStringLength: 1, maxStringLength: maxLength, allowedSymbols };
}

/**
 * Cuts first and filters second, so later characters don't fill the gaps: with a limit of 18, a
 * 20-character text with two disallowed characters among its first 18 comes out with 16. Without a
 * limit, slice gets undefined and keeps the whole text.
 */
function convertField(text: string, config: PaymentFieldConfig): string {
  return removeInvalidSymbols(
    text.slice(0, config.maxStringLength || undefined),
    config.allowedSymbols,
  );
}

/**
 * A missing limit becomes 0 or Infinity. search ignores lastIndex, so the shared "g" patterns
 * carry no state from one call to the next, as they would with test.
 */
function isFieldValid(text: string, config: PaymentFieldConfig): boolean {
  return (
    text.length >= (config.minStringLength || 0) &&
    text.length <= (config.maxStringLength || Infinity) &&
    text.search(config.allowedSymbols) >= 0
  );
}
