/*
 * A coarse card status whose name also exists in `cardStatus.ts`, so check the import path.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardStatus = {
  Active: 'active',
  Blocked: 'blocked',
  Closed: 'closed',
} as const;
export type CardStatus = ValueOf<typeof CardStatus>;
