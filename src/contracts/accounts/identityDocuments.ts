/*
 * Lists the identity document types and offers a run-time guard for them.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const IdentityDocumentType = {
  driving_licence: 'driving_licence',
  identity_card: 'identity_card',
  passport: 'passport',
  residency_permit: 'residency_permit',
} as const;
export type IdentityDocumentType = ValueOf<typeof IdentityDocumentType>;

/**
 * Compares against the values exactly and with case: 'passport' passes, while 'Passport', null and
 * undefined give false. Entries added to the object are accepted without a change here.
 */
export function isIdentityDocumentType(value: unknown): value is IdentityDocumentType {
  return Object.values<unknown>(IdentityDocumentType).includes(value);
}
