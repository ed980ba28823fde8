import type { ValueOf } from '#/contracts/ValueOf';

/** Where one area of an account's settings comes from: its group, the account, or both. */
export const InheritanceType = {
  GroupOnly: 'group_only',
  GroupLocal: 'group_and_local',
  LocalOnly: 'local_only',
} as const;
export type InheritanceType = ValueOf<typeof InheritanceType>;

export const IGroupDataMigrationState = {
  NotStarted: 'not-started',
  InProgress: 'in-progress',
  Finished: 'finished',
} as const;
export type IGroupDataMigrationState = ValueOf<typeof IGroupDataMigrationState>;
