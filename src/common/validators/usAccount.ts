/*
 * Checks US account and routing numbers separately. Both go through a NumberValidator, which
 * strips spaces and hyphens and leaves the verdict to the predicate it was built with.
 */
import { BaseValidator, type ValidationResult } from '#/common/validators/BaseValidator';

class NumberValidator extends BaseValidator<string> {
  constructor(private readonly isValid: (digits: string) => boolean) {
    super();
  }

  convert(text: string): string {
    return text.replace(/[\s-]/g, '');
  }

  /**
   * A missing result becomes '', which both predicates reject.
   */
  isResultValid(digits = ''): boolean {
    return this.isValid(digits);
  }
}

export class UsAccountValidator {
  private readonly achAccount = new NumberValidator(isAchAccountNumber);
  private readonly routingNumber = new NumberValidator(isRoutingNumber);

  validateAchAccountOnly(accountNumber: string): ValidationResult<string> {
    return this.achAccount.validate(accountNumber);
  }

  validateRoutingNumberOnly(routingNumber: string): ValidationResult<string> {
    return this.routingNumber.validate(routingNumber);
  }
}

export function createUsAccountValidator() {
  return new UsAccountValidator();
}

/** Banks choose the length; an ACH entry has room for 17 digits. */
function isAchAccountNumber(digits: string): boolean {
  return /^\d{4,17}$/.test(digits);
}

/** Nine digits: a prefix of a Federal Reserve district, and a weighted sum that ends in 0. */
function isRoutingNumber(digits: string): boolean {
  // Also guarantees nine ASCII digits, so Number can't produce NaN in the sum below.
  if (!/^(0[1-9]|1[0-2]|2[1-9]|3[0-2]|6[1-9]|7[0-2]|80)\d{7}$/.test(digits)) return false;
  const weights = [3, 7, 1];
  // The weights 3, 7, 1 repeat across the digits: 123456780 gives 3+14+3+12+35+6+21+56+0 = 150 and
  // passes, while 123456781 gives 151 and fails.
  const sum = Array.from(digits, Number).reduce(
    (total, digit, index) => total + digit * (weights[index % 3] ?? 0),
    0,
  );
  return sum % 10 === 0;
}
