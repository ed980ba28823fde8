import { BaseValidator, type ValidationResult } from '#/common/validators/BaseValidator';
import type { ValidationError } from '#/common/validators/validationErrors';

export interface ValidationResultWithErrors<T> extends ValidationResult<T> {
  /** The validation errors of the original input, not of the normalised value. */
  errors: ValidationError[];
}

export abstract class BaseValidatorWithErrors<T> extends BaseValidator<T> {
  abstract testForErrors(value: T | null | undefined): ValidationError[];

  override validate(original: T): ValidationResultWithErrors<T> {
    return { ...super.validate(original), errors: this.testForErrors(original) };
  }
}
