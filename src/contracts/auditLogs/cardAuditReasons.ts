/*
 * Lists the reasons recorded when a card's status or its limit changes. The two sets are separate
 * types, though some wording overlaps.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * 'manual' occurs in LimitUpdatedReason too, so a stored reason needs its kind of change beside it
 * to be read correctly.
 */
export const CardStatusChangedReason = {
  Manual: 'manual',
  CardCreated: 'card_created',
  CardIssued: 'card_issued',
  CardReissued: 'card_reissued',
  CardActivated: 'card_activated',
  CardExpired: 'card_expired',
  TeamCardClosed: 'team_card_closed',
  UserInvitationSent: 'user_invitation_sent',
  BillingCardReissued: 'billing_card_reissued',
  AccountMemberProfileCompleted: 'account_member_profile_completed',
  CardholderVerified: 'cardholder_verified',
  CardholderRequiredFieldsMissing: 'cardholder_required_fields_missing',
  LateExpensesCheckCompleted: 'late_expenses_check_completed',
  HrisIntegration: 'hris_integration',
} as const;
export type CardStatusChangedReason = ValueOf<typeof CardStatusChangedReason>;

/**
 * Changes of the refill amount have three distinct reasons, for the plain, policy and team card
 * cases; matching only 'refill_amount_change' misses the other two.
 */
export const LimitUpdatedReason = {
  Refill: 'refill',
  Transaction: 'transaction',
  Manual: 'manual',
  RefillAmountChange: 'refill_amount_change',
  CardRequest: 'card_request',
  FundRequest: 'fund_request',
  PolicyRefillAmountChange: 'policy_refill_amount_change',
  TeamCardManual: 'team_card_manual',
  TeamCardRefillAmountChange: 'team_card_refill_amount_change',
} as const;
export type LimitUpdatedReason = ValueOf<typeof LimitUpdatedReason>;
