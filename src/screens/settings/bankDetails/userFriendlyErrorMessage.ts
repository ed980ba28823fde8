import { UserBankAccountCreateOrUpdateErrorCode as Code } from '#/contracts/transfers/userBankAccounts';
import { reportError } from '#/platform/crashReporting';
import { BalancePaymentCreateError } from '#/services/http/errors';

/** These messages are not translated. */
const texts: Record<string, string | undefined> = {
  [Code.MissingRoutingNumberForAch]: 'Missing routing number',
  [Code.MissingAccountTypeForAch]: 'Missing account type',
  [Code.MissingAccountNumberForFasterPayments]: 'Missing account number',
  [Code.MissingAccountNumberForAch]: 'Missing account number',
  [Code.MissingSortCodeForFasterPayments]: 'Missing sort code',
  [Code.MissingIbanForSepa]: 'Missing IBAN',
  [Code.MissingSwiftForSepa]: 'Missing BIC',
  [Code.MissingCityForSepa]: 'Missing city',
  [Code.MissingPostalCodeForSepa]: 'Missing postal code',
  [Code.MissingAddressForSepa]: 'Missing address',
  [Code.MissingCountryForSepa]: 'Missing country',
};

/** Returns the message for a failed save. Unexpected errors also go to the crash reporter. */
export function userFriendlyErrorMessage(error: unknown): string {
  const text = error instanceof BalancePaymentCreateError && texts[error.errorCode];
  if (text) return text;
  reportError(
    new Error(`Unexpected error during bank details submission: Error: ${error}`, { cause: error }),
  );
  return 'Something went wrong. Please try again in a minute.';
}
