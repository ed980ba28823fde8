import { ApprovalMode, ApprovalType, LimitMode } from '#/contracts/cards/SpendPolicies';
import type { ApprovalRule } from '#/contracts/records/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { sortByAmount } from '#/stores/cardsScreen/approvalRules';

/** What of a card decides how much its holder may ask for. */
export type FundedCard = Pick<
  AggregatedCard,
  'spendPolicy' | 'approvedFunds' | 'areFundRequestsAllowed'
>;

/** By rising amounts. Without a policy an administrator decides, where requests are allowed. */
export function rulesInForce({ spendPolicy, areFundRequestsAllowed }: FundedCard): ApprovalRule[] {
  if (spendPolicy) return [...(spendPolicy.approvalRules ?? [])].sort(sortByAmount);
  return areFundRequestsAllowed ? [{ approvalType: ApprovalType.Admin }] : [];
}

export function allowedWithoutApproval(card: FundedCard): number {
  return leftUnder(rulesInForce(card).find(isAutomatic), card);
}

export function allowedWithApproval(card: FundedCard): number {
  return leftUnder(rulesInForce(card).at(-1), card);
}

/** Who must agree to the amount, in this order. */
export function rulesRequiredFor(amount: number, card: FundedCard): ApprovalRule[] {
  const { approvalMode, limitMode } = card.spendPolicy ?? {};
  const value = limitMode === LimitMode.Accumulating ? exact(amount + card.approvedFunds) : amount;
  const manual = rulesInForce(card).filter((rule) => !isAutomatic(rule));
  const required = manual.filter((_, index) => {
    const before = manual[index - 1];
    return !before || (before.amount != null && before.amount < value);
  });
  return approvalMode === ApprovalMode.MostRelevantRule ? required.slice(-1) : required;
}

const isAutomatic = ({ approvalType }: ApprovalRule) => approvalType === ApprovalType.Auto;

/** A rule without an amount has no bound. */
function leftUnder(rule: ApprovalRule | undefined, { spendPolicy, approvedFunds }: FundedCard) {
  if (!rule) return 0;
  if (rule.amount == null) return Infinity;
  switch (spendPolicy?.limitMode) {
    case LimitMode.Accumulating:
      return Math.max(0, exact(rule.amount - approvedFunds));
    case LimitMode.PerRequest:
      return rule.amount;
    default:
      return 0;
  }
}

/** Without it 500 - 400.1 is a little less than 99.9, which could then not be asked for. */
const exact = (amount: number) => Number(amount.toFixed(4));
