/*
 * Turns failed text checks into error records with a code, a message, and the expected and
 * received values. One name picks both code and message, and findTextErrors gathers its errors in
 * a list instead of stopping at the first.
 */
import { getInvalidSymbols } from '#/common/validators/symbols';

export const ValidationErrorCode = {
  EmptyValue: 'empty_value',
  ExcessEmptySpacesError: 'excess_empty_spaces',
  LeadingOrTrailingEmptySpacesErrors: 'leading_or_trailing_empty_spaces',
  MinWordCountNotReached: 'min_word_count_not_reached',
  MinStringLengthNotReached: 'min_string_length_not_reached',
  MaxStringLengthExceeded: 'max_string_length_exceeded',
  SymbolNotAllowed: 'symbol_not_allowed',
} as const;

/**
 * Needs the same keys as ValidationErrorCode, because ErrorName indexes both tables.
 */
export const ValidationErrorMessage = {
  EmptyValue: 'The value is empty',
  ExcessEmptySpacesError: 'The value has two or more spaces in a row',
  LeadingOrTrailingEmptySpacesErrors: 'The value begins or ends with a space',
  MinWordCountNotReached: 'The value has too few words',
  MinStringLengthNotReached: 'The value is too short',
  MaxStringLengthExceeded: 'The value is too long',
  SymbolNotAllowed: 'The value has characters that are not allowed',
} as const;

type ErrorName = keyof typeof ValidationErrorCode;

export interface ValidationError {
  code: (typeof ValidationErrorCode)[ErrorName];
  message: (typeof ValidationErrorMessage)[ErrorName];
  expected: string | number;
  received: string | number;
}

export function validationError(
  name: ErrorName,
  expected: string | number,
  received: string | number,
): ValidationError {
  return {
    code: ValidationErrorCode[name],
    message: ValidationErrorMessage[name],
    expected,
    received,
  };
}

export function emptyValueError(): ValidationError {
  return validationError('EmptyValue', 'The value to not be empty', 'The value is empty');
}

export interface TextRule {
  minLength?: number;
  maxLength?: number;
  /** Matches one allowed character. It must have the "g" flag. */
  allowedSymbols: RegExp;
}

/**
 * With maxLength 10 and printable ASCII allowed, "Café 12345678" gives two errors: too long
 * (expected 10, received 13) and a symbol not allowed (received "é"). A limit that is missing or 0
 * is not checked.
 */
export function findTextErrors(
  text: string,
  { minLength, maxLength, allowedSymbols }: TextRule,
): ValidationError[] {
  const errors: ValidationError[] = [];
  if (minLength && text.length < minLength) {
    errors.push(validationError('MinStringLengthNotReached', minLength, text.length));
  }
  if (maxLength && text.length > maxLength) {
    errors.push(validationError('MaxStringLengthExceeded', maxLength, text.length));
  }
  // Deletes the allowed characters and keeps the rest. Without the "g" flag only the first match
  // would go, and valid characters would be reported.
  const invalidSymbols = getInvalidSymbols(text, allowedSymbols);
  if (invalidSymbols) {
    errors.push(validationError('SymbolNotAllowed', String(allowedSymbols), invalidSymbols));
  }
  return errors;
}
