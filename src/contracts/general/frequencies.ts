/*
 * Lists three frequencies as lower-case strings, with a union type of the same name.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const FrequencyType = {
  Daily: 'daily',
  Weekly: 'weekly',
  Monthly: 'monthly',
} as const;
export type FrequencyType = ValueOf<typeof FrequencyType>;
