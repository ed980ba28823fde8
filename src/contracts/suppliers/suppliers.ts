/*
 * Lists the two states of a supplier, active and archived.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const SupplierStatus = {
  Active: 'active',
  Archived: 'archived',
} as const;
export type SupplierStatus = ValueOf<typeof SupplierStatus>;
