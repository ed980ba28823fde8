/*
 * Describes payments that wait for the user's confirmation, singly or in a batch. Unexported base
 * shapes hold the payment details, and each exported record joins them to a confirmation window
 * whose status type fits that kind of payment.
 */
import type { BalanceWithdrawalRequestStatus } from '#/contracts/balances/balanceWithdrawals';
import type {
  BalancePaymentStatus,
  BulkBalancePaymentStatus,
} from '#/contracts/balances/balancePayments';
import type {
  BulkExternalPaymentStatus,
  ExternalPaymentStatus,
} from '#/contracts/payments/externalPayments';

/** The payments in one account that are waiting for the user's confirmation. */
export interface PendingPayments {
  readonly paymentIds: readonly string[];
  readonly bulkPaymentIds: readonly string[];
}

/**
 * Has one entry per account. An account may have no entry, so check the result of a lookup.
 */
export type PendingPaymentsByAccount = Readonly<Record<string, PendingPayments>>;

interface Payment {
  readonly id: string;
  readonly amount: number;
  readonly currency: string;
  readonly accountHolder: string;
  readonly accountNumber?: string;
  readonly reference?: string;
}

interface BalancePayment extends Payment {
  readonly balanceId: string;
  readonly iban?: string;
  readonly sortCode?: string;
}

interface ExternalPayment extends Payment {
  readonly routingNumber?: string;
}

/**
 * Status is a parameter because each kind of payment has its own set of statuses. The field is
 * optional, so readers must handle a record without one.
 */
interface Confirmable<Status> {
  readonly status?: Status;
  /** The end of the confirmation window. */
  readonly expiresAt: string;
}

export type BalancePaymentRecord = BalancePayment & Confirmable<BalancePaymentStatus>;

export type ExternalPaymentRecord = ExternalPayment & Confirmable<ExternalPaymentStatus>;

/**
 * Status and expiry belong to the batch; the payments inside it carry neither.
 */
export interface BulkBalancePaymentRecord extends Confirmable<BulkBalancePaymentStatus> {
  readonly id: string;
  readonly balancePayments: readonly BalancePayment[];
}

export interface BulkExternalPaymentRecord extends Confirmable<BulkExternalPaymentStatus> {
  readonly id: string;
  readonly externalPayments: readonly ExternalPayment[];
}

/**
 * A withdrawal carries the same details as a balance payment and differs only in its set of
 * statuses.
 */
export type BalanceWithdrawalRecord = BalancePayment & Confirmable<BalanceWithdrawalRequestStatus>;
