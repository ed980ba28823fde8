import type { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';

export interface PerDiemPolicy {
  readonly id: string;
  readonly validFrom: Date;
  readonly validTo: Date;
  readonly createdAt: Date;
}

export interface PerDiemRule {
  readonly id: string;
  readonly name: string;
  readonly type: PerDiemRuleType;
}

export interface PerDiemRate {
  /** A three-letter country code, or "other" for the fallback rate. */
  readonly countryCode: string;
}

export interface TripStop {
  readonly addressLabel: string;
  readonly city: string;
  readonly countryCode: string;
  readonly timezone: string;
  readonly date: Date;
}

export interface TripDay {
  readonly date: Date;
  readonly timezone: string;
  readonly city: string;
  readonly countryCode: string;
  readonly selectedRules: readonly PerDiemRule[];
  /** The days of a saved expense have this instead of `selectedRules`. */
  readonly appliedRules?: readonly { readonly ruleId: string }[];
}

/** The per-diem part of an expense. */
export interface ExpensePerDiem {
  readonly stops: readonly TripStop[];
  readonly days: readonly TripDay[];
}
