import { Role } from '#/contracts/accounts/roles';
import type { ValueOf } from '#/contracts/ValueOf';

import type { AccessControlUser } from './AccessControl';
import { Policy } from './Policy';

/** The permissions that a user can have on a group of accounts. */
export const GroupPolicy = {
  CustomField_Values_Modify: Policy.CustomField_Values_Modify,
  CustomFields_Modify: Policy.CustomFields_Modify,
  CustomFields_View: Policy.CustomFields_View,
  ExpenseFields_Modify: Policy.ExpenseFields_Modify,
  ExpenseFields_View: Policy.ExpenseFields_View,
  Teams_Modify: Policy.Teams_Modify,
} as const;
export type GroupPolicy = ValueOf<typeof GroupPolicy>;

export const GroupFeatures = {
  developerApiAccess: 'developerApiAccess',
  externalIntegrations: 'externalIntegrations',
  hrisIntegration: 'hrisIntegration',
  groupSettings: 'groupSettings',
  enabledPremiumHrIntegration: 'enabledPremiumHrIntegration',
} as const;
export type GroupFeatures = ValueOf<typeof GroupFeatures>;

export interface AccessControlGroup {
  dataState?: {
    /** The ids of the only users who may edit the group's teams. If unset, any admin may. */
    teams: { editedBy?: string[] };
  };
}

const policies = Object.values(GroupPolicy);

export class GroupAccessControl {
  readonly rolePolicies: ReadonlyMap<Role, ReadonlySet<GroupPolicy>> = new Map([
    [Role.Admin, new Set(policies)],
    [Role.Accounting, new Set()],
    [Role.Employee, new Set()],
    [Role.Support, new Set()],
  ]);

  constructor(
    private readonly group: AccessControlGroup,
    private readonly user: AccessControlUser,
  ) {}

  can(policy: GroupPolicy): boolean {
    return (
      this.isPermittedByGroupState(policy) &&
      Boolean(this.rolePolicies.get(this.user.role)?.has(policy))
    );
  }

  getPolicies(): GroupPolicy[] {
    return policies.filter((policy) => this.can(policy));
  }

  isPermittedByGroupState(policy: GroupPolicy): boolean {
    if (policy !== GroupPolicy.Teams_Modify) return policies.includes(policy);
    const editors = this.group.dataState?.teams.editedBy;
    const { userId } = this.user;
    return !editors || (userId !== undefined && editors.includes(userId));
  }
}

export function createGroupAccessControl(group: AccessControlGroup, user: AccessControlUser) {
  return new GroupAccessControl(group, user);
}
