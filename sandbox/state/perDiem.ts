import { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';
import type { PerDiemPolicy, PerDiemRate, PerDiemRule } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';
import { byId } from './byId';
import { daysFromNow } from './dates';

/** A policy with what it pays: an amount for each day, of which meals paid by others take a part. */
export interface StoredPerDiemPolicy extends Wire<PerDiemPolicy> {
  accountId: string;
  currency: string;
  rules: (PerDiemRule & { percent: number })[];
  rates: (PerDiemRate & { amount: number })[];
}

const rules = (policyId: string) => [
  { id: `${policyId}-day`, name: 'full day', type: PerDiemRuleType.Rate, percent: 100 },
  { id: `${policyId}-breakfast`, name: 'breakfast', type: PerDiemRuleType.Deduction, percent: 20 },
  { id: `${policyId}-lunch`, name: 'lunch', type: PerDiemRuleType.Deduction, percent: 40 },
  { id: `${policyId}-dinner`, name: 'dinner', type: PerDiemRuleType.Deduction, percent: 40 },
];

const rates = (amounts: Record<string, number>) =>
  Object.entries(amounts).map(([countryCode, amount]) => ({ countryCode, amount }));

// Trips of any past day are paid, because tests use fixed dates.
const START = '2020-01-01T00:00:00.000Z';
const validity = () => ({ createdAt: START, validFrom: START, validTo: daysFromNow(400) });

export const createPerDiemPolicies = (): Record<string, StoredPerDiemPolicy> =>
  byId([
    {
      id: 'uk-trips',
      accountId: 'halden-uk',
      currency: 'GBP',
      ...validity(),
      rules: rules('uk-trips'),
      rates: rates({ GBR: 35, DEU: 42, FRA: 46, NOR: 60, other: 40 }),
    },
    // Trips to other countries than these can't be paid.
    {
      id: 'de-reisen',
      accountId: 'halden-de',
      currency: 'EUR',
      ...validity(),
      rules: rules('de-reisen'),
      rates: rates({ DEU: 28, AUT: 50, CHE: 64, GBR: 52 }),
    },
  ]);
