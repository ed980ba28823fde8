import { Currency } from '#/contracts/general/currencies';
import type { UserBankDetails } from '#/contracts/records/bankDetails';

export interface AccountBankDetails {
  /** In which the company reimburses; the first is the usual one. */
  currencies: Currency[];
  byUser: Record<string, UserBankDetails>;
}

export const createBankDetails = (): Record<string, AccountBankDetails> => ({
  'halden-uk': {
    currencies: [Currency.GBP, Currency.EUR],
    byUser: {
      maya: {
        scheme: 'faster_payments',
        details: { accountHolder: 'Maya Lindqvist', sortCode: '200415', accountNumber: '38290008' },
      },
    },
  },
  'halden-de': {
    currencies: [Currency.EUR, Currency.BGN],
    byUser: {
      jonas: {
        scheme: 'sepa',
        details: {
          accountHolder: 'Jonas Becker',
          iban: 'DE41200400000532013000',
          swift: 'COBADEFFXXX',
          city: 'Hamburg',
          address: 'Osterstraße 12',
          postalCode: '20259',
          country: 'DE',
        },
      },
    },
  },
  'halden-us': { currencies: [Currency.USD], byUser: {} },
});
