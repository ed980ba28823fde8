/** What waits for the user's confirmation in one account. */
export interface PendingPayments {
  paymentIds: string[];
  bulkPaymentIds: string[];
}

export type PendingPaymentsByAccount = Record<string, PendingPayments>;

interface PaymentRecord {
  id: string;
  amount: number;
  currency: string;
  accountHolder: string;
  accountNumber?: string;
  reference?: string;
  /** The end of the confirmation window. */
  expiresAt: string;
}

export interface BalancePaymentRecord extends PaymentRecord {
  balanceId: string;
  iban?: string;
  sortCode?: string;
}

export interface ExternalPaymentRecord extends PaymentRecord {
  routingNumber?: string;
}

export interface BulkBalancePaymentRecord {
  id: string;
  expiresAt: string;
  balancePayments: BalancePaymentRecord[];
}

export interface BulkExternalPaymentRecord {
  id: string;
  expiresAt: string;
  externalPayments: ExternalPaymentRecord[];
}

export interface BalanceWithdrawalRecord extends PaymentRecord {
  balanceId: string;
  iban?: string;
  sortCode?: string;
}
