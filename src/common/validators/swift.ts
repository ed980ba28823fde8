import { COUNTRY_ISO_2_CODES } from '#/common/countryCodes';
import { BaseValidator } from '#/common/validators/BaseValidator';

/** Matches the first code written as "ABCD EFGH", "ABCD EF GH", or 8 or 11 unspaced characters. */
const SWIFT_CODE =
  /\b(?:[A-Z]{4}\s+[A-Z]{4}|[A-Z]{4}\s+[A-Z]{2}\s+[A-Z\d]{2}|[A-Z]{6}[A-Z\d]{2}(?:[A-Z\d]{3})?)\b/;

/** Kosovo has a code of its own in bank identifiers, though none in ISO 3166-1. */
const KOSOVO = 'XK';

export class SwiftValidator extends BaseValidator<string> {
  /** Extracts the SWIFT code from the input and strips its spaces. */
  convert(text: string): string | undefined {
    const code = SWIFT_CODE.exec(text.trim().toUpperCase())?.[0].replace(/\s/g, '');
    const country = code?.slice(4, 6) ?? '';
    return COUNTRY_ISO_2_CODES.has(country) || country === KOSOVO ? code : undefined;
  }

  isResultValid(code: string | undefined): boolean {
    return code !== undefined;
  }
}

export function createSwiftValidator() {
  return new SwiftValidator();
}
