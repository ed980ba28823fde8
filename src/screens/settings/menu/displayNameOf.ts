import type { Account } from '#/contracts/records/accounts';

export const displayNameOf = ({ config, name }: Account) => config?.accountDisplayName || name;
