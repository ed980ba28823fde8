/*
 * Holds the types that filter parameters can have and the fixed options some filters offer.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * These values steer the switch in extractParamFromJson, so a new type needs a case there.
 * Identifier values are returned unchecked, even null.
 */
export const FilterParamTypes = {
  Array: 'array',
  Identifier: 'identifier',
  Text: 'text',
  Number: 'number',
  Date: 'date',
} as const;
export type FilterParamTypes = ValueOf<typeof FilterParamTypes>;

/**
 * Current and last come in pairs for five units, from day to year.
 */
export const PeriodType = {
  CurrentDay: 'current_day',
  CurrentMonth: 'current_month',
  CurrentQuarter: 'current_quarter',
  CurrentWeek: 'current_week',
  CurrentYear: 'current_year',
  LastDay: 'last_day',
  LastMonth: 'last_month',
  LastQuarter: 'last_quarter',
  LastWeek: 'last_week',
  LastYear: 'last_year',
} as const;
export type PeriodType = ValueOf<typeof PeriodType>;

/** The options, in days from now, of the filter for upcoming due dates. */
export const FuturePeriodDays = [7, 14, 30, 45, 60] as const;

/**
 * Values repeat their keys, so 'NotSubmitted' is written without a space.
 */
export const ApprovalStatusFilter = {
  Approved: 'Approved',
  Returned: 'Returned',
  NotSubmitted: 'NotSubmitted',
  Pending: 'Pending',
  Rejected: 'Rejected',
} as const;
export type ApprovalStatusFilter = ValueOf<typeof ApprovalStatusFilter>;
