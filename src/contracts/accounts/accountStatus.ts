/*
 * Defines the account states as strings and maps them to stored numbers and back. The two number
 * tables are separate literals that have to stay exact inverses of each other.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const AccountStatus = {
  Active: 'Active',
  PendingKYC: 'PendingKYC',
  PendingVerification: 'PendingVerification',
  Verified: 'Verified',
  Processing: 'Processing',
  Deleted: 'Deleted',
  Closed: 'Closed',
  ReadOnly: 'ReadOnly',
} as const;
export type AccountStatus = ValueOf<typeof AccountStatus>;

/** The numbers under which the platform stores the states. */
export const DbAccountStatus = Object.freeze({
  [AccountStatus.Active]: 0,
  [AccountStatus.PendingKYC]: 1,
  [AccountStatus.PendingVerification]: 2,
  [AccountStatus.Verified]: 3,
  [AccountStatus.Processing]: 4,
  [AccountStatus.Deleted]: 5,
  [AccountStatus.Closed]: 6,
  [AccountStatus.ReadOnly]: 7,
} as const);
export type DbAccountStatus = ValueOf<typeof DbAccountStatus>;

/**
 * Must mirror DbAccountStatus entry by entry: ReadOnly is stored as 7, and 7 reads back as
 * ReadOnly. A number outside 0 to 7 yields undefined at run time.
 */
export const DbAccountStatusToEnum = Object.freeze({
  0: AccountStatus.Active,
  1: AccountStatus.PendingKYC,
  2: AccountStatus.PendingVerification,
  3: AccountStatus.Verified,
  4: AccountStatus.Processing,
  5: AccountStatus.Deleted,
  6: AccountStatus.Closed,
  7: AccountStatus.ReadOnly,
} as const);
