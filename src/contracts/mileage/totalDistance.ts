/*
 * Defines one error code as a constant and as a type of the same name, so a single import serves
 * both uses.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const GetTotalMileageDistanceErrors = {
  UserNotFound: 'user_not_found',
} as const;
export type GetTotalMileageDistanceErrors = ValueOf<typeof GetTotalMileageDistanceErrors>;
