/*
 * Strips spaces and hyphens from a UK account number and sort code, then requires exactly eight
 * and six digits.
 */
import { BaseValidator } from '#/common/validators/BaseValidator';

export interface UkAccount {
  accountNumber: string;
  sortCode: string;
}

export class UkAccountNumberValidator extends BaseValidator<UkAccount> {
  convert({ accountNumber, sortCode }: UkAccount): UkAccount {
    return {
      accountNumber: accountNumber.replace(/[\s-]/g, ''),
      sortCode: sortCode.replace(/[\s-]/g, ''),
    };
  }

  isResultValid(account: UkAccount | undefined): boolean {
    return (
      account !== undefined &&
      /^\d{8}$/.test(account.accountNumber) &&
      /^\d{6}$/.test(account.sortCode)
    );
  }

  /**
   * Accepts only input that needed no cleaning: sort code "12-34-56" fails here, though its
   * converted form "123456" can pass isResultValid. An undefined result fails at the first
   * comparison.
   */
  override isOriginalValid(original: UkAccount, transformed: UkAccount | undefined): boolean {
    return (
      original.accountNumber === transformed?.accountNumber &&
      original.sortCode === transformed.sortCode &&
      this.isResultValid(transformed)
    );
  }
}

export function createUkAccountNumberValidator() {
  return new UkAccountNumberValidator();
}
