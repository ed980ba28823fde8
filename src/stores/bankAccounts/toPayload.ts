import { Currency } from '#/contracts/general/currencies';
import type { BankAccountType } from '#/contracts/payments/paymentSources';
import type { UserBankDetails } from '#/contracts/records/bankDetails';

export interface BankDetailsFormData {
  currency: Currency;
  accountHolder: string;
  iban?: string;
  swift?: string;
  city?: string;
  /** A two-letter country code. */
  country?: string;
  address?: string;
  postalCode?: string;
  sortCode?: string;
  accountNumber?: string;
  achAccountType?: BankAccountType;
  routingNumber?: string;
  achAccountNumber?: string;
}

/** Builds the payload for the currency's payment scheme. Undefined if the form is incomplete. */
export function toPayload(data: BankDetailsFormData): UserBankDetails | undefined {
  const { currency, accountHolder, iban, swift } = data;
  switch (currency) {
    case Currency.EUR: {
      const { city, address, postalCode, country } = data;
      if (!iban || !swift || !city || !address || !postalCode || !country) return undefined;
      const details = { accountHolder, iban, swift, city, address, postalCode, country };
      return { scheme: 'sepa', details };
    }
    case Currency.BGN:
      if (!iban || !swift) return undefined;
      return { scheme: 'bisera', details: { accountHolder, iban, swift } };
    case Currency.GBP: {
      const { sortCode, accountNumber } = data;
      if (!sortCode || !accountNumber) return undefined;
      return { scheme: 'faster_payments', details: { accountHolder, sortCode, accountNumber } };
    }
    case Currency.USD: {
      const { achAccountNumber: accountNumber, routingNumber, achAccountType: accountType } = data;
      if (!accountNumber || !routingNumber || !accountType) return undefined;
      const details = { accountHolder, accountNumber, routingNumber, accountType };
      return { scheme: 'ach', details };
    }
    default:
      return undefined;
  }
}
