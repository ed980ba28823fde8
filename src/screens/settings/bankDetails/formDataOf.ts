import { Currency } from '#/contracts/general/currencies';
import type { UserBankDetails } from '#/contracts/records/bankDetails';
import type { BankDetailsFormData } from '#/stores/bankAccounts/toPayload';

/** Maps saved bank details to form fields. For an unknown scheme, only the holder is returned. */
export function formDataOf({ scheme, details }: UserBankDetails): Partial<BankDetailsFormData> {
  const { accountHolder } = details;
  switch (scheme) {
    case 'sepa': {
      const { iban, swift, city, address, postalCode, country } = details;
      const place = { city, address, postalCode, country };
      return { currency: Currency.EUR, accountHolder, iban, swift, ...place };
    }
    case 'bisera': {
      const { iban, swift } = details;
      return { currency: Currency.BGN, accountHolder, iban, swift };
    }
    case 'faster_payments': {
      const { sortCode, accountNumber } = details;
      return { currency: Currency.GBP, accountHolder, sortCode, accountNumber };
    }
    case 'ach': {
      const {
        accountNumber: achAccountNumber,
        accountType: achAccountType,
        routingNumber,
      } = details;
      const account = { achAccountNumber, achAccountType, routingNumber };
      return { currency: Currency.USD, accountHolder, ...account };
    }
    default:
      return { accountHolder };
  }
}
