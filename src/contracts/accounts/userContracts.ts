/*
 * Defines the error codes, flags and statuses for creating accounts and managing group members.
 * The marketing attributes extend those of accountContracts, which are imported under an alias
 * because this module exports the same name itself.
 */
import { MarketingAttributes as AccountMarketingAttributes } from '#/contracts/accounts/accountContracts';
import type { ValueOf } from '#/contracts/ValueOf';

export const AccountCreateError = {
  AnotherDemoExists: 'AnotherDemoExists',
  UniqueUicCountryIsDemo: 'UniqueUicCountryIsDemo',
} as const;
export type AccountCreateError = ValueOf<typeof AccountCreateError>;

export const AccountFlagType = {
  isLiteKybApprovalRequestSent: 'isLiteKybApprovalRequestSent',
} as const;
export type AccountFlagType = ValueOf<typeof AccountFlagType>;

/**
 * The last value does not follow its key: CanBeOnlyAdminOfGroup is
 * 'user_can_have_only_admin_role'.
 */
export const InviteMembersToGroupErrorCodes = {
  GroupNotFound: 'group_not_found',
  FailedToAddUser: 'failed_to_add_user',
  AccountNotInGroup: 'account_not_in_group',
  CanBeOnlyAdminOfGroup: 'user_can_have_only_admin_role',
} as const;
export type InviteMembersToGroupErrorCodes = ValueOf<typeof InviteMembersToGroupErrorCodes>;

export const EditGroupRolesMemberErrorCodes = {
  UserNotFound: 'user_not_found',
} as const;
export type EditGroupRolesMemberErrorCodes = ValueOf<typeof EditGroupRolesMemberErrorCodes>;

/** The account users API has the same statuses, but spells them in snake case. */
export const UserStatus = {
  Active: 'active',
  Invited: 'invited',
  PendingEmailVerification: 'pendingEmailVerification',
  PendingIdentityVerification: 'pendingIdentityVerification',
} as const;
export type UserStatus = ValueOf<typeof UserStatus>;

/**
 * Takes over the seven account attributes and adds 'clientid', which makes eight. A value of this
 * type is therefore not always valid where the accountContracts type is expected.
 */
export const MarketingAttributes = {
  ...AccountMarketingAttributes,
  clientid: 'clientid',
} as const;
export type MarketingAttributes = ValueOf<typeof MarketingAttributes>;
