/*
 * Describes out-of-office periods, the request that sets one up, and the people who may stand in.
 */
import type { VacationStatus } from '#/contracts/accounts/users';

/** A user's out-of-office period. */
export interface Vacation {
  readonly id: string;
  readonly startDate: string;
  readonly endDate: string;
  readonly substituteIds: readonly string[];
  readonly status: VacationStatus;
}

/**
 * Takes Date objects, whereas a Vacation holds its dates as strings, so the two can't be swapped
 * without conversion.
 */
export interface VacationRequest {
  readonly vacation: { readonly userId: string; readonly startDate: Date; readonly endDate: Date };
  readonly substitutes: readonly string[];
}

export interface PotentialSubstitute {
  readonly id: string;
  readonly name?: string;
  readonly email: string;
}
