/*
 * Builds the teams of the three accounts, linked to people and to each other by plain ids that
 * nothing here checks.
 */
import { byId } from './byId';

/** A team of an account; the app sees teams as the values of the custom field "teams". */
export interface Team {
  id: string;
  accountId: string;
  label: string;
  /**
   * Another team of the same account: uk-events lies under uk-sales. Without it, a team stands at
   * the top.
   */
  parentId?: string;
  /**
   * Somebody can be in several teams, as Oliver is in uk-sales and uk-events.
   */
  employeeIds: string[];
  /**
   * Independent of the employees: Inês manages uk-sales without being listed in it, while Maya is
   * both in uk-operations.
   */
  managerIds: string[];
}

export const createTeams = (): Record<string, Team> =>
  byId([
    {
      id: 'uk-sales',
      accountId: 'halden-uk',
      label: 'Sales',
      employeeIds: ['oliver', 'aiko'],
      managerIds: ['ines'],
    },
    {
      id: 'uk-events',
      accountId: 'halden-uk',
      label: 'Events',
      parentId: 'uk-sales',
      employeeIds: ['oliver', 'priya'],
      managerIds: ['ines'],
    },
    {
      id: 'uk-operations',
      accountId: 'halden-uk',
      label: 'Operations',
      employeeIds: ['maya', 'ines'],
      managerIds: ['maya'],
    },
    {
      id: 'de-sales',
      accountId: 'halden-de',
      label: 'Vertrieb',
      employeeIds: ['jonas', 'noah'],
      managerIds: ['ines'],
    },
    {
      id: 'de-logistics',
      accountId: 'halden-de',
      label: 'Logistik',
      employeeIds: ['tomasz', 'ines'],
      managerIds: ['maya'],
    },
    {
      id: 'us-retail',
      accountId: 'halden-us',
      label: 'Retail',
      employeeIds: ['grace', 'sofia'],
      managerIds: ['grace'],
    },
  ]);
