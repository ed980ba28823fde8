import type { PerDiemRule, TripDay } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';
import { addTimezoneOffset } from '#/stores/perDiem/perDiemDates';

/** The days of a saved expense, with the meals that were marked, as far as the policy still knows them. */
export function restoreDeductions(saved: Wire<TripDay>[], rules: PerDiemRule[]): TripDay[] {
  const byId = new Map(rules.map((rule) => [rule.id, rule]));
  return saved.map(({ appliedRules = [], ...day }) => ({
    ...day,
    date: addTimezoneOffset(day.date, day.timezone),
    selectedRules: appliedRules.flatMap(({ ruleId }) => byId.get(ruleId) ?? []),
  }));
}
