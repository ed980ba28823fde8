import type { Vacation } from '#/contracts/records/vacations';
import { daysFromNow } from './dates';

/** By account and user; whether one has begun follows from its dates. */
export type VacationRecords = Record<string, Record<string, Omit<Vacation, 'status'>>>;

export const createVacations = (): VacationRecords => ({
  'halden-uk': {
    ines: {
      id: 'ines-summer',
      startDate: daysFromNow(20),
      endDate: daysFromNow(34),
      substituteIds: ['maya'],
    },
  },
  'halden-de': {},
  'halden-us': {},
});
