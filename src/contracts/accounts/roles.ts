/*
 * Defines the roles of users and of team members, and the context of a team request.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Role = {
  Admin: 'admin',
  Accounting: 'accounting',
  Employee: 'employee',
  Support: 'support',
} as const;
export type Role = ValueOf<typeof Role>;

/**
 * 'employee' is also a Role value, so the string alone does not tell a team role from a user role.
 */
export const TeamMemberRoles = {
  employee: 'employee',
  manager: 'manager',
} as const;
export type TeamMemberRoles = ValueOf<typeof TeamMemberRoles>;

export const TeamRequestContext = {
  accounts: 'accounts',
  groups: 'groups',
} as const;
export type TeamRequestContext = ValueOf<typeof TeamRequestContext>;
