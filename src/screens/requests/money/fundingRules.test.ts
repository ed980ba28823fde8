import { ApprovalMode, ApprovalType, LimitMode } from '#/contracts/cards/SpendPolicies';
import type { ApprovalRule } from '#/contracts/records/cards';
import {
  allowedWithApproval,
  allowedWithoutApproval,
  rulesRequiredFor,
  type FundedCard,
} from '#/screens/requests/money/fundingRules';

const { Admin, Auto, Manager } = ApprovalType;
const { Accumulating, PerRequest } = LimitMode;

const rule = (approvalType: ApprovalType, amount?: number): ApprovalRule => ({
  approvalType,
  amount,
});

const cardWith = (
  limitMode: LimitMode | undefined,
  approvalRules: ApprovalRule[],
  approvedFunds = 0,
  approvalMode?: ApprovalMode,
): FundedCard => ({
  approvedFunds,
  areFundRequestsAllowed: false,
  spendPolicy: { id: 'policy', name: 'Policy', limitMode, approvalMode, approvalRules },
});

const withoutPolicy = (areFundRequestsAllowed: boolean): FundedCard => ({
  approvedFunds: 0,
  areFundRequestsAllowed,
});

// These rules are deliberately not sorted by amount.
const open = [rule(Admin), rule(Auto, 100), rule(Manager, 1000)];
const closed = [rule(Auto, 500), rule(Admin, 2000)];

test.each<[string, FundedCard, without: number, withApproval: number]>([
  ['each request by itself', cardWith(PerRequest, open, 900), 100, Infinity],
  ['what was approved counts', cardWith(Accumulating, closed, 400), 100, 1600],
  [
    'nothing approved yet',
    { ...cardWith(Accumulating, closed), approvedFunds: undefined },
    500,
    2000,
  ],
  ['to the cent', cardWith(Accumulating, closed, 400.1), 99.9, 1599.9],
  ['nothing is left', cardWith(Accumulating, closed, 2600), 0, 0],
  ['an automatic rule without a bound', cardWith(PerRequest, [rule(Auto)]), Infinity, Infinity],
  ['no automatic rule', cardWith(PerRequest, [rule(Manager, 70)]), 0, 70],
  ['no limit mode', cardWith(undefined, closed), 0, 0],
  ['no rules', cardWith(PerRequest, []), 0, 0],
  ['no policy, requests allowed', withoutPolicy(true), 0, Infinity],
  ['no policy, no requests', withoutPolicy(false), 0, 0],
])('how much may be asked for: %s', (_, card, without, withApproval) => {
  expect([allowedWithoutApproval(card), allowedWithApproval(card)]).toEqual([
    without,
    withApproval,
  ]);
});

const inOneStep = cardWith(PerRequest, open, 0, ApprovalMode.MostRelevantRule);

test.each<[string, FundedCard, amount: number, approvers: ApprovalType[]]>([
  ['the first rule', cardWith(PerRequest, open), 500, [Manager]],
  ['up to its bound', cardWith(PerRequest, open), 1000, [Manager]],
  ['each rule of a chain', cardWith(PerRequest, open), 1000.01, [Manager, Admin]],
  ['only the last in one step', inOneStep, 1500, [Admin]],
  ['with what was approved', cardWith(Accumulating, open, 999.9), 0.2, [Manager, Admin]],
  ['a bound of zero', cardWith(PerRequest, [rule(Manager, 0), rule(Admin)]), 1, [Manager, Admin]],
  ['an administrator without a policy', withoutPolicy(true), 5, [Admin]],
  ['nobody without rules', withoutPolicy(false), 5, []],
])('who must approve: %s', (_, card, amount, approvers) => {
  const required = rulesRequiredFor(amount, card);
  expect(required.map(({ approvalType }) => approvalType)).toEqual(approvers);
});
