/*
 * Lists the states of a card, from processing to closed, and derives smaller sets from them for
 * accounts and for users. The sets exist both as arrays, for iterating or membership checks, and
 * as objects with types, for naming a value.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardStatus = {
  Processing: 'processing',
  CardholderRegistrationPending: 'cardholder_registration_pending',
  CardholderVerificationPending: 'cardholder_verification_pending',
  CardholderVerificationProcessing: 'cardholder_verification_processing',
  CardholderAdditionalDataRequired: 'cardholder_additional_data_required',
  Issuing: 'issuing',
  Inactive: 'inactive',
  ActivationBlockedByCorvane: 'activation_blocked_by_corvane',
  Active: 'active',
  BlockedByUser: 'blocked_by_user',
  BlockedByAdmin: 'blocked_by_admin',
  BlockedByManager: 'blocked_by_manager',
  BlockedByCorvane: 'blocked_by_corvane',
  BlockedByPolicy: 'blocked_by_policy',
  Closed: 'closed',
  ClosedByCorvane: 'closed_by_corvane',
  AccountFullVerificationPending: 'account_full_verification_pending',
} as const;
export type CardStatus = ValueOf<typeof CardStatus>;

/**
 * Built from `CardStatus`, so new statuses join by themselves, in order of declaration. It is
 * frozen at run time, while the two arrays below are readonly just for the compiler.
 */
export const ALL_CARD_STATUSES = Object.freeze(Object.values(CardStatus));
export const ACCOUNT_CARD_STATUSES = [
  CardStatus.Active,
  CardStatus.BlockedByAdmin,
  CardStatus.Closed,
] as const;
export const USER_CARD_STATUSES = [
  CardStatus.Active,
  CardStatus.BlockedByUser,
  CardStatus.BlockedByManager,
] as const;

/**
 * Holds the same statuses as `ACCOUNT_CARD_STATUSES`, so a change to one needs the same change in
 * the other. `Blocked` here means `blocked_by_admin`, not the other blocked states.
 */
export const AccountCardStatus = {
  Active: CardStatus.Active,
  Blocked: CardStatus.BlockedByAdmin,
  Closed: CardStatus.Closed,
} as const;
export type AccountCardStatus = ValueOf<typeof AccountCardStatus>;

/** The statuses that a holder can give a card. */
export const UserCardStatus = {
  BlockedByUser: CardStatus.BlockedByUser,
  BlockedByManager: CardStatus.BlockedByManager,
  Active: CardStatus.Active,
} as const;
export type UserCardStatus = ValueOf<typeof UserCardStatus>;

/** The filter values of a card list. Each one stands for a group of card statuses. */
export const CardStatusFilter = {
  Active: 'active',
  Blocked: 'blocked',
  Inactive: 'inactive',
  Closed: 'closed',
} as const;
export type CardStatusFilter = ValueOf<typeof CardStatusFilter>;
