import type { BankAccountType } from '#/contracts/payments/paymentSources';

export interface SepaDetails {
  accountHolder: string;
  iban: string;
  swift: string;
  city: string;
  address: string;
  postalCode: string;
  country: string;
}

export interface BiseraDetails {
  accountHolder: string;
  iban: string;
  swift: string;
}

export interface FasterPaymentsDetails {
  accountHolder: string;
  sortCode: string;
  accountNumber: string;
}

export interface AchDetails {
  accountHolder: string;
  accountNumber: string;
  routingNumber: string;
  accountType: BankAccountType;
}

/** Where a user is reimbursed, by payment scheme. */
export type UserBankDetails =
  | { scheme: 'sepa'; details: SepaDetails }
  | { scheme: 'bisera'; details: BiseraDetails }
  | { scheme: 'faster_payments'; details: FasterPaymentsDetails }
  | { scheme: 'ach'; details: AchDetails };
