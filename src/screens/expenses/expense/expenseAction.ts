import type { ValueOf } from '#/contracts/ValueOf';

/** What the main button of an expense does. */
export const ExpenseAction = {
  Submit: 'submit',
  Save: 'save',
  Done: 'done',
} as const;
export type ExpenseAction = ValueOf<typeof ExpenseAction>;
