/*
 * Names the two metal card styles, with keys and values spelled alike.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardStyle = {
  metalBlack: 'metalBlack',
  metalGreen: 'metalGreen',
} as const;
export type CardStyle = ValueOf<typeof CardStyle>;
