import type { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';

export interface PerDiemPolicy {
  id: string;
  validFrom: Date;
  validTo: Date;
  createdAt: Date;
}

export interface PerDiemRule {
  id: string;
  name: string;
  type: PerDiemRuleType;
}

export interface PerDiemRate {
  /** Three letters, or "other" for every country without a rate of its own. */
  countryCode: string;
}

export interface TripStop {
  addressLabel: string;
  city: string;
  countryCode: string;
  timezone: string;
  date: Date;
}

export interface TripDay {
  date: Date;
  timezone: string;
  city: string;
  countryCode: string;
  selectedRules: PerDiemRule[];
  /** On the days of a saved expense, in place of `selectedRules`. */
  appliedRules?: { ruleId: string }[];
}

/** The per-diem part of an expense. */
export interface ExpensePerDiem {
  stops: TripStop[];
  days: TripDay[];
}
