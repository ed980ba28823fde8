/*
 * Holds the sort orders, groupings and comparison rules of the inbox, which UserMessages exports
 * together under the name Filters. The spelling differs between the sets, as in 'latestFirst' and
 * 'is_not', so use the constants rather than typed strings.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const InboxSort = {
  LatestFirst: 'latestFirst',
  OldestFirst: 'oldestFirst',
} as const;
export type InboxSort = ValueOf<typeof InboxSort>;

export const InboxGroupBy = {
  Date: 'date',
  Employee: 'employee',
} as const;
export type InboxGroupBy = ValueOf<typeof InboxGroupBy>;

export const InboxFilterRules = {
  Is: 'is',
  IsNot: 'is_not',
} as const;
export type InboxFilterRules = ValueOf<typeof InboxFilterRules>;
