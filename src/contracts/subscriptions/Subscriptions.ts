/*
 * Holds the frequencies, statuses, steps and sort orders of subscriptions, each as a constant with
 * a type of the same name made from its values.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const SubscriptionFrequencyType = {
  monthly: 'monthly',
  yearly: 'yearly',
} as const;
export type SubscriptionFrequencyType = ValueOf<typeof SubscriptionFrequencyType>;

/**
 * Keys are in lower case here but capitalised in SubscriptionStepType, although the values they
 * share are equal.
 */
export const SubscriptionStatus = {
  active: 'active',
  archived: 'archived',
  blocked: 'blocked',
  deleted: 'deleted',
} as const;
export type SubscriptionStatus = ValueOf<typeof SubscriptionStatus>;

/**
 * Has no "deleted", so a SubscriptionStatus must be narrowed before it can serve as a step.
 */
export const SubscriptionStepType = {
  Active: 'active',
  Archived: 'archived',
  Blocked: 'blocked',
} as const;
export type SubscriptionStepType = ValueOf<typeof SubscriptionStepType>;

export const SubscriptionSortType = {
  CreatedAt: 'created_at',
  Supplier: 'supplier',
  Amount: 'amount',
  PercentChange: 'percent_change',
  Owner: 'owner',
  Category: 'category',
  PaymentMethod: 'payment_method',
  NextDue: 'next_due',
} as const;
export type SubscriptionSortType = ValueOf<typeof SubscriptionSortType>;
