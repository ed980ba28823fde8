/*
 * Lists the error codes of per diem expenses as a constant and a type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Includes all four strings of CreatePolicyErrorCodes under different keys, so compare values, not
 * keys, across the two.
 */
export const PerDiemExpenseErrorCodes = {
  NoPolicyFound: 'no_policy_found',
  NoAppropriatePolicyFound: 'no_appropriate_policy_found',
  NoRegionRateForDestinationFound: 'no_region_rate_for_destination_found',
  NoRegionRateForRuleFound: 'no_region_rate_for_rule_found',
  NoAppropriateRuleFound: 'no_appropriate_rule_found',
  NoRulesForAccount: 'no_rules_for_account',
  NotEnoughStops: 'not_enough_stops',
  MalformedPerDiemRule: 'malformed_per_diem_rule',
} as const;
export type PerDiemExpenseErrorCodes = ValueOf<typeof PerDiemExpenseErrorCodes>;
