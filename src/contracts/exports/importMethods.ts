/*
 * Names the two ways to import: by file or through an API.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const ImportMethod = {
  File: 'file',
  Api: 'api',
} as const;
export type ImportMethod = ValueOf<typeof ImportMethod>;
