export interface ValidationResult<T> {
  original: T;
  /** Valid as typed: nothing had to be converted. */
  originalIsValid: boolean;
  /** Absent when the converter found nothing to convert. */
  transformed: T | undefined;
  transformedIsValid: boolean;
}

/** Converts what was typed to its normal form, and judges both. */
export abstract class BaseValidator<T> {
  abstract convert(value: T): T | undefined;
  abstract isResultValid(value: T | undefined): boolean;

  validate(original: T): ValidationResult<T> {
    const transformed = this.convert(original);
    return {
      original,
      originalIsValid: this.isOriginalValid(original, transformed),
      transformed,
      transformedIsValid: this.isResultValid(transformed),
    };
  }

  isOriginalValid(original: T, transformed: T | undefined): boolean {
    return original === transformed && this.isResultValid(transformed);
  }
}
