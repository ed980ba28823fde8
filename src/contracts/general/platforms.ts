/*
 * Lists the web, iOS and Android platforms as lower-case strings with a matching union type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Platforms = {
  WEB: 'web',
  IOS: 'ios',
  ANDROID: 'android',
} as const;
export type Platforms = ValueOf<typeof Platforms>;
