/*
 * Defines the value sets for a user's tax id, vacation and insurance.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const TaxIdType = {
  Ssn: 'ssn',
  Ein: 'ein',
  Itin: 'itin',
  Vat: 'vat',
  Other: 'other',
} as const;
export type TaxIdType = ValueOf<typeof TaxIdType>;

export const VacationStatus = {
  Scheduled: 'scheduled',
  Active: 'active',
  Deleted: 'deleted',
} as const;
export type VacationStatus = ValueOf<typeof VacationStatus>;

/**
 * None is the string 'none', which is truthy, so test for it by comparison and not by a plain
 * condition.
 */
export const InsuranceType = {
  None: 'none',
  Basic: 'basic',
  Premium: 'premium',
} as const;
export type InsuranceType = ValueOf<typeof InsuranceType>;
