import type { BankAccountType } from '#/contracts/payments/paymentSources';

export interface SepaDetails {
  readonly accountHolder: string;
  readonly iban: string;
  readonly swift: string;
  readonly city: string;
  readonly address: string;
  readonly postalCode: string;
  readonly country: string;
}

export interface BiseraDetails {
  readonly accountHolder: string;
  readonly iban: string;
  readonly swift: string;
}

export interface FasterPaymentsDetails {
  readonly accountHolder: string;
  readonly sortCode: string;
  readonly accountNumber: string;
}

export interface AchDetails {
  readonly accountHolder: string;
  readonly accountNumber: string;
  readonly routingNumber: string;
  readonly accountType: BankAccountType;
}

/** The bank account to which a user is reimbursed. Its fields depend on the payment scheme. */
export type UserBankDetails =
  | { readonly scheme: 'sepa'; readonly details: SepaDetails }
  | { readonly scheme: 'bisera'; readonly details: BiseraDetails }
  | { readonly scheme: 'faster_payments'; readonly details: FasterPaymentsDetails }
  | { readonly scheme: 'ach'; readonly details: AchDetails };
