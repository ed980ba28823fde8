import type { TFunction } from 'i18next';

/** The deductions that have translated names, in the order of the day. */
export const MEALS = ['breakfast', 'lunch', 'dinner'] as const;

export const isMeal = (name: string): name is (typeof MEALS)[number] =>
  MEALS.some((meal) => meal === name);

export const nameOfRule = (name: string, t: TFunction): string =>
  isMeal(name) ? t(`expenses:perDiem.${name}`) : name;
