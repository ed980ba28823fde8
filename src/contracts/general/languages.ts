/*
 * Lists languages as lower-case two-letter ISO 639-1 codes, so CS is Czech; a full locale such as
 * 'en-US' is not a member.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Language = {
  EN: 'en',
  DE: 'de',
  ES: 'es',
  IT: 'it',
  NL: 'nl',
  FR: 'fr',
  BG: 'bg',
  TR: 'tr',
  PT: 'pt',
  FI: 'fi',
  PL: 'pl',
  CS: 'cs',
} as const;
export type Language = ValueOf<typeof Language>;
