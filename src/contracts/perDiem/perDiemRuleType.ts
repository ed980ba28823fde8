/*
 * Names the three kinds of per diem rule, as a constant and a type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const PerDiemRuleType = {
  Addition: 'addition',
  Deduction: 'deduction',
  Rate: 'rate',
} as const;
export type PerDiemRuleType = ValueOf<typeof PerDiemRuleType>;
