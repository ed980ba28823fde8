import { Policy } from '#/access/Policy';
import { CreatePolicyErrorCodes as ErrorCode } from '#/contracts/perDiem/PerDiem';
import type { ExpensePerDiem, TripStop } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';
import { mainApi } from '#/services/paths';
import { allow } from '../http/access';
import type { Call } from '../http/Call';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import type { StoredPerDiemPolicy } from '../state/perDiem';
import { tripDays } from '../state/tripDays';
import type { Apis } from './domains';

type Stops = readonly Wire<TripStop>[];

export function perDiem({ '/platform': platform }: Apis) {
  const { perDiem: api } = mainApi;

  platform.on(api.policies, (call) => {
    const [from, to] = [call.query.get('validFrom'), call.query.get('validTo')];
    return policiesOf(call, from ?? undefined, to ?? undefined).map(
      ({ id, validFrom, validTo, createdAt }) => ({ id, validFrom, validTo, createdAt }),
    );
  });

  platform.on(api.rules, (call) =>
    policyOf(call).rules.map(({ id, name, type }) => ({ id, name, type })),
  );
  platform.on(api.rates, (call) =>
    policyOf(call).rates.map(({ countryCode }) => ({ countryCode })),
  );

  platform.on(api.daysFromStops, (call) => {
    checkBody(call.body, { stops: 'array' });
    const { stops } = call.body;
    checkTrip(call, stops);
    return tripDays(stops);
  });
}

/** The per-diem part as it's kept, and what the trip pays. */
export function paidPerDiem(call: Call<unknown>, { stops, days }: Wire<ExpensePerDiem>) {
  const policy = checkTrip(call, stops);
  const keptDays = days.map(({ selectedRules, appliedRules, ...day }) => ({
    ...day,
    selectedRules: [],
    appliedRules: selectedRules.length
      ? selectedRules.map(({ id }) => ({ ruleId: id }))
      : (appliedRules ?? []),
  }));
  const amounts = keptDays.map(({ countryCode, appliedRules }) => {
    const deducted = policy.rules
      .filter(({ id }) => appliedRules.some(({ ruleId }) => ruleId === id))
      .reduce((total, { percent }) => total + percent, 0);
    return (rateFor(policy, countryCode)?.amount ?? 0) * Math.max(0, 100 - deducted);
  });
  const totalAmount = Math.round(amounts.reduce((total, amount) => total + amount, 0)) / 100;
  return { perDiem: { stops, days: keptDays }, totalAmount, currency: policy.currency };
}

function checkTrip(call: Call<unknown>, stops: Stops): StoredPerDiemPolicy {
  const [first, last] = [stops[0], stops.at(-1)];
  if (!first || !last || stops.length < 2) throw new Refusal(400, ErrorCode.not_enough_stops);
  const [policy] = policiesOf(call, first.date, last.date);
  if (!policy) throw new Refusal(400, ErrorCode.no_policy_found);
  if (!stops.every(({ countryCode }) => rateFor(policy, countryCode))) {
    throw new Refusal(400, ErrorCode.no_region_rate_for_destination_found);
  }
  return policy;
}

const rateFor = ({ rates }: StoredPerDiemPolicy, countryCode: string) =>
  rates.find((rate) => rate.countryCode === countryCode) ??
  rates.find((rate) => rate.countryCode === 'other');

/** The account's policies that are valid for all of that time. */
function policiesOf(call: Call<unknown>, from?: string, to = from) {
  const account = allow(call, Policy.PerDiem_View);
  return Object.values(call.records.perDiemPolicies).filter(
    ({ accountId, validFrom, validTo }) =>
      accountId === account.id && (!from || validFrom <= from) && (!to || validTo >= to),
  );
}

function policyOf(call: Call<unknown>) {
  const policy = policiesOf(call).find(({ id }) => id === call.param('policyId'));
  if (!policy) throw new Refusal(404, 'There is no such policy');
  return policy;
}
