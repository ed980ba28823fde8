export interface ValidationResult<T> {
  original: T;
  /** Whether the input was already valid, without any normalisation. */
  originalIsValid: boolean;
  /** The normalised value, or undefined if none could be extracted from the input. */
  transformed: T | undefined;
  transformedIsValid: boolean;
}

/** Normalises user input, and validates both the original and the normalised value. */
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
