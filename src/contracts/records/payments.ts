import type { BalanceWithdrawalRequestStatus } from '#/contracts/balances/balanceWithdrawals';
import type {
  BalancePaymentStatus,
  BulkBalancePaymentStatus,
} from '#/contracts/balances/balancePayments';
import type {
  BulkExternalPaymentStatus,
  ExternalPaymentStatus,
} from '#/contracts/payments/externalPayments';

/** What waits for the user's confirmation in one account. */
export interface PendingPayments {
  paymentIds: string[];
  bulkPaymentIds: string[];
}

export type PendingPaymentsByAccount = Record<string, PendingPayments>;

interface Payment {
  id: string;
  amount: number;
  currency: string;
  accountHolder: string;
  accountNumber?: string;
  reference?: string;
}

interface BalancePayment extends Payment {
  balanceId: string;
  iban?: string;
  sortCode?: string;
}

interface ExternalPayment extends Payment {
  routingNumber?: string;
}

interface Confirmable<Status> {
  status: Status;
  /** The end of the confirmation window. */
  expiresAt: string;
}

export type BalancePaymentRecord = BalancePayment & Confirmable<BalancePaymentStatus>;

export type ExternalPaymentRecord = ExternalPayment & Confirmable<ExternalPaymentStatus>;

export interface BulkBalancePaymentRecord extends Confirmable<BulkBalancePaymentStatus> {
  id: string;
  balancePayments: BalancePayment[];
}

export interface BulkExternalPaymentRecord extends Confirmable<BulkExternalPaymentStatus> {
  id: string;
  externalPayments: ExternalPayment[];
}

export type BalanceWithdrawalRecord = BalancePayment & Confirmable<BalanceWithdrawalRequestStatus>;
