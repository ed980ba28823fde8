/*
 * Collects the error codes and statuses for per diem policies, rules and region rates, and passes
 * on the expense errors and rule types from their own modules, so that one import path serves them
 * all. The sets are kept per operation even where they hold the same string.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export { PerDiemExpenseErrorCodes } from '#/contracts/perDiem/perDiemExpenseErrors';
export { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';

/** The error codes that the API returns when it can't calculate a trip's days from its stops. */
export const CreatePolicyErrorCodes = {
  not_enough_stops: 'not_enough_stops',
  no_policy_found: 'no_policy_found',
  no_appropriate_policy_found: 'no_appropriate_policy_found',
  no_region_rate_for_destination_found: 'no_region_rate_for_destination_found',
} as const;
export type CreatePolicyErrorCodes = ValueOf<typeof CreatePolicyErrorCodes>;

/**
 * 'policy_not_found' is about a policy that was asked for; it isn't the 'no_policy_found' of the
 * trip calculation. Updating, deleting and creating a rule each declare it, so the operation has
 * to be known from the request.
 */
export const UpdatePolicyErrorCodes = {
  PolicyNotFound: 'policy_not_found',
} as const;
export type UpdatePolicyErrorCodes = ValueOf<typeof UpdatePolicyErrorCodes>;

export const DeletePolicyErrorCodes = {
  PolicyNotFound: 'policy_not_found',
} as const;
export type DeletePolicyErrorCodes = ValueOf<typeof DeletePolicyErrorCodes>;

export const CreateRuleErrorCodes = {
  PolicyNotFound: 'policy_not_found',
} as const;
export type CreateRuleErrorCodes = ValueOf<typeof CreateRuleErrorCodes>;

export const PolicyStatus = {
  Active: 'active',
  Archived: 'archived',
} as const;
export type PolicyStatus = ValueOf<typeof PolicyStatus>;

export const IImportRegionRatesErrorCodes = {
  AccountConfigNotFound: 'account_config_not_found',
  IncorrectRatesTemplate: 'incorrect_rates_template',
} as const;
export type IImportRegionRatesErrorCodes = ValueOf<typeof IImportRegionRatesErrorCodes>;

/**
 * Another set for policy updates, apart from UpdatePolicyErrorCodes: neither type accepts the
 * other's value.
 */
export const IPolicyUpdateErrorCodes = {
  AffectedExpenses: 'affected_expenses',
} as const;
export type IPolicyUpdateErrorCodes = ValueOf<typeof IPolicyUpdateErrorCodes>;
