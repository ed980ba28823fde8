export { Role } from '#/contracts/accounts/roles';

export { createAccessControl } from './AccessControl';
export { AccountFeatures } from './AccountFeatures';
export { createGroupAccessControl, GroupFeatures, GroupPolicy } from './GroupAccessControl';
export { Policy } from './Policy';
