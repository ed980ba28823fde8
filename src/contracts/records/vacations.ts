import type { VacationStatus } from '#/contracts/accounts/users';

/** A user's out-of-office period. */
export interface Vacation {
  id: string;
  startDate: string;
  endDate: string;
  substituteIds: string[];
  status: VacationStatus;
}

export interface VacationRequest {
  vacation: { userId: string; startDate: Date; endDate: Date };
  substitutes: string[];
}

export interface PotentialSubstitute {
  id: string;
  name?: string;
  email: string;
}
