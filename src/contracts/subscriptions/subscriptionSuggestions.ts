/*
 * Holds the vocabulary for suggesting that an expense belongs to a subscription: the strategies,
 * the frequencies and the state of the suggestion.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Each key equals its value, so renaming a key alone would break that match.
 */
export const ExpenseSubscriptionSuggestionStrategyType = {
  sequence: 'sequence',
  subscription_supplier: 'subscription_supplier',
  words_in_documents: 'words_in_documents',
  words_in_note: 'words_in_note',
  words_in_transaction: 'words_in_transaction',
} as const;
export type ExpenseSubscriptionSuggestionStrategyType = ValueOf<
  typeof ExpenseSubscriptionSuggestionStrategyType
>;

/**
 * Has the same two values as SubscriptionFrequencyType, so the types accept each other. A
 * frequency added to only one of them would end that.
 */
export const ExpenseSubscriptionFrequencyType = {
  yearly: 'yearly',
  monthly: 'monthly',
} as const;
export type ExpenseSubscriptionFrequencyType = ValueOf<typeof ExpenseSubscriptionFrequencyType>;

export const SubscriptionSuggestionStatus = {
  do_not_suggest_subscription: 'do_not_suggest_subscription',
  processing: 'processing',
  suggest_subscription: 'suggest_subscription',
} as const;
export type SubscriptionSuggestionStatus = ValueOf<typeof SubscriptionSuggestionStatus>;
