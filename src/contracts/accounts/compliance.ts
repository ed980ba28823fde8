/*
 * Defines the risk levels, zones, check results and monitoring actions used for compliance.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const RiskCategory = {
  Low: 'low',
  Medium: 'medium',
  High: 'high',
} as const;
export type RiskCategory = ValueOf<typeof RiskCategory>;

/**
 * Kept outside RiskCategory, so the RiskCategory type does not accept it; code that takes either
 * must widen its type to include this value.
 */
export const RiskCategoryQuarantineAll = 'quarantine_all';

export const BalancePaymentMonitoringAction = {
  Notification: 'notification',
  Quarantine: 'quarantine',
} as const;
export type BalancePaymentMonitoringAction = ValueOf<typeof BalancePaymentMonitoringAction>;

export const ComplianceZone = {
  Red: 'red',
  Yellow: 'yellow',
  Green: 'green',
} as const;
export type ComplianceZone = ValueOf<typeof ComplianceZone>;

export const CheckStatus = {
  Success: 'success',
  Rejected: 'rejected',
  Canceled: 'canceled',
} as const;
export type CheckStatus = ValueOf<typeof CheckStatus>;
