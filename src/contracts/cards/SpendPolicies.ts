/*
 * Collects the constants of spend policies: who approves, how a limit is applied, which merchants
 * a rule covers and how an operation can fail. The approval mode comes from the requests contracts
 * and is renamed on export.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const ApprovalType = {
  Auto: 'auto',
  Admin: 'admin',
  Manager: 'manager',
  User: 'user',
  Group: 'group',
} as const;
export type ApprovalType = ValueOf<typeof ApprovalType>;

export const LimitMode = {
  Accumulating: 'accumulating',
  PerRequest: 'per_request',
} as const;
export type LimitMode = ValueOf<typeof LimitMode>;

export { RequestApprovalMode as ApprovalMode } from '#/contracts/requests/approvals';

export const MerchantRuleAction = {
  Allow: 'allow',
  Block: 'block',
} as const;
export type MerchantRuleAction = ValueOf<typeof MerchantRuleAction>;

export const MerchantType = {
  MarqetaMerchant: 'marqeta_merchant',
  CorvaneSupplier: 'corvane_supplier',
} as const;
export type MerchantType = ValueOf<typeof MerchantType>;

/**
 * These codes are written with hyphens, unlike `per_request` above, so they must be compared
 * exactly as spelled.
 */
export const SpendPolicyOperationError = {
  DuplicateName: 'duplicate-name',
  InvalidAmount: 'invalid-amount',
  MerchantNotFound: 'merchant-not-found',
  NotFound: 'not-found',
} as const;
export type SpendPolicyOperationError = ValueOf<typeof SpendPolicyOperationError>;
