/*
 * Holds the shared vocabulary for balances: holder types, balance and request states, alert types
 * and sync contexts, as const objects paired with types.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const AccountHolderType = {
  Person: 'person',
  Company: 'company',
} as const;
export type AccountHolderType = ValueOf<typeof AccountHolderType>;

export const BalanceStatus = {
  Processing: 'processing',
  Active: 'active',
  Blocked: 'blocked',
  Closed: 'closed',
} as const;
export type BalanceStatus = ValueOf<typeof BalanceStatus>;

export const BalanceAlertType = {
  TotalAmount: 'total_amount',
  AvailableAmount: 'available_amount',
} as const;
export type BalanceAlertType = ValueOf<typeof BalanceAlertType>;

/**
 * The same object under a second name, so a value added to `BalanceAlertType` appears here too.
 */
export const LowBalanceAlertType = BalanceAlertType;
export type LowBalanceAlertType = BalanceAlertType;

/**
 * A request ends its list with `completed`, where withdrawals use `settled`.
 */
export const BalanceRequestStatus = {
  Pending: 'pending',
  Approved: 'approved',
  Rejected: 'rejected',
  Completed: 'completed',
} as const;
export type BalanceRequestStatus = ValueOf<typeof BalanceRequestStatus>;

export const BalancePaymentSyncContexts = {
  Turnovers: 'turnovers',
} as const;
export type BalancePaymentSyncContexts = ValueOf<typeof BalancePaymentSyncContexts>;
