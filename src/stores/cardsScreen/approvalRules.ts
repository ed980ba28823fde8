import type { ApprovalRule } from '#/contracts/records/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';

/** Sorts by ascending amount. A rule without an amount has no upper bound and comes last. */
export function sortByAmount(
  a: Pick<ApprovalRule, 'amount'>,
  b: Pick<ApprovalRule, 'amount'>,
): number {
  if (a.amount == null) return 1;
  if (b.amount == null) return -1;
  return a.amount <= b.amount ? -1 : 1;
}

/** Whether nobody may approve more funds for the card this month. */
export function isApprovalLimitReached({ approvedFunds, spendPolicy }: AggregatedCard): boolean {
  const highest = [...(spendPolicy?.approvalRules ?? [])].sort(sortByAmount).at(-1);
  return highest?.amount != null && approvedFunds >= highest.amount;
}
