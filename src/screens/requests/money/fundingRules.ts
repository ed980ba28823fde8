import { ApprovalMode, ApprovalType, LimitMode } from '#/contracts/cards/SpendPolicies';
import type { ApprovalRule } from '#/contracts/records/cards';
import type { AggregatedCard } from '#/stores/cards/AggregatedCard';
import { sortByAmount } from '#/stores/cardsScreen/approvalRules';

/** The fields of a card that determine how much its holder may request. */
export type FundedCard = Pick<AggregatedCard, 'spendPolicy' | 'areFundRequestsAllowed'> &
  // A card may lack the amount as long as nothing has been approved.
  Partial<Pick<AggregatedCard, 'approvedFunds'>>;

/**
 * Returns the rules by ascending amount. Without a policy, an administrator approves if the card
 * allows requests.
 */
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

/** Returns the rules whose approvers must approve this amount, in order. */
export function rulesRequiredFor(amount: number, card: FundedCard): ApprovalRule[] {
  const { approvedFunds = 0, spendPolicy } = card;
  const { approvalMode, limitMode } = spendPolicy ?? {};
  const value = limitMode === LimitMode.Accumulating ? exact(amount + approvedFunds) : amount;
  const manual = rulesInForce(card).filter((rule) => !isAutomatic(rule));
  const required = manual.filter((_, index) => {
    const before = manual[index - 1];
    return !before || (before.amount != null && before.amount < value);
  });
  return approvalMode === ApprovalMode.MostRelevantRule ? required.slice(-1) : required;
}

const isAutomatic = ({ approvalType }: ApprovalRule) => approvalType === ApprovalType.Auto;

/** Returns how much may still be requested under the rule. One without an amount is unlimited. */
function leftUnder(rule: ApprovalRule | undefined, { spendPolicy, approvedFunds = 0 }: FundedCard) {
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

/** Rounds off floating-point error: 500 - 400.1 is just under 99.9, which would refuse 99.9. */
const exact = (amount: number) => Number(amount.toFixed(4));
