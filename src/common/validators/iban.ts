import { isValidIBAN } from 'ibantools';

import { BaseValidator } from '#/common/validators/BaseValidator';

export class IbanValidator extends BaseValidator<string> {
  convert(text: string): string {
    return text.replace(/[\s-]/g, '').toUpperCase();
  }

  isResultValid(iban = ''): boolean {
    return isValidIBAN(iban);
  }
}

export function createIbanValidator() {
  return new IbanValidator();
}
