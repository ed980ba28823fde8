/*
 * Puts the whole state of the sandbox together from the create functions of its domains.
 * createRecords builds a new company at each call and hands it to the chosen scenario, which
 * returns it as it is or with some domains replaced. complete goes another way: it takes existing
 * records and fills the gaps in cards, expenses and people, leaving the other domains as they
 * came. A domain added to createCompany becomes part of the Records type by itself, and of the
 * scenarios that spread the records.
 */
import { createAccounts } from './accounts';
import { createAppConfig } from './appConfig';
import { createBalances, createBankConnections } from './balances';
import { createBankDetails } from './bankDetails';
import { createCardRequests, createManyRequests } from './cardRequests';
import { createCards, createLinkedCards, newCard } from './cards';
import { createCloudDocuments } from './cloudDocuments';
import { createCustomFields } from './customFields';
import { createDevices } from './devices';
import { createExpenses, createManyExpenses, newExpense } from './expenses';
import { createExpenseSettings } from './expenseSettings';
import { createFiles } from './files';
import { createIdentity } from './identity';
import { createMfa } from './mfa';
import { createMileage } from './mileage';
import { createPayments, sendConfirmations } from './payments';
import { createPeople, newPerson } from './people';
import { createPerDiemPolicies } from './perDiem';
import { createPurchaseOrders } from './purchaseOrders';
import { createSpendPolicies } from './spendPolicies';
import { createSubscriptions } from './subscriptions';
import { createSuppliers } from './suppliers';
import { createTeams } from './teams';
import { createTriageEmails } from './triageEmails';
import { createVacations } from './vacations';

/** Everything that the platform knows: plain JSON, one line for each domain. */
const createCompany = () => ({
  accounts: createAccounts(),
  appConfig: createAppConfig(),
  balances: createBalances(),
  bankConnections: createBankConnections(),
  bankDetails: createBankDetails(),
  cardRequests: createCardRequests(),
  cards: createCards(),
  cloudDocuments: createCloudDocuments(),
  customFields: createCustomFields(),
  devices: createDevices(),
  expenses: createExpenses(),
  expenseSettings: createExpenseSettings(),
  files: createFiles(),
  identity: createIdentity(),
  linkedCards: createLinkedCards(),
  mfa: createMfa(),
  mileage: createMileage(),
  payments: createPayments(),
  people: createPeople(),
  perDiemPolicies: createPerDiemPolicies(),
  purchaseOrders: createPurchaseOrders(),
  spendPolicies: createSpendPolicies(),
  subscriptions: createSubscriptions(),
  suppliers: createSuppliers(),
  teams: createTeams(),
  triageEmails: createTriageEmails(),
  vacations: createVacations(),
});

export type Records = ReturnType<typeof createCompany>;

/** Whoever adds an expense, a card or a person by hand needs to give only what matters to them. */
export const complete = (records: Records): Records => ({
  ...records,
  cards: mapById(records.cards, (card, id) => newCard({ ...unknownCard, ...card, id })),
  expenses: mapById(records.expenses, (expense, id) => newExpense({ ...expense, id })),
  people: mapById(records.people, (person, id) => newPerson({ ...person, id })),
});

/**
 * Lies beneath the card's own fields, which win. The merge is one level deep: a card that brings a
 * secret must bring all three of its values. Since this constant is declared after complete,
 * complete can't be called while the module is still loading above this line.
 */
const unknownCard = {
  embossName: '',
  balanceId: '',
  secret: { number: '', validUntil: '', securityCode: '' },
};

/**
 * The key decides the id, because the callers spread it last: a person stored under "eva" gets the
 * id "eva", even if the record says something else or nothing. Returns a new object and leaves the
 * given one as it was.
 */
const mapById = <T>(records: Record<string, T>, build: (record: T, id: string) => T) =>
  Object.fromEntries(Object.entries(records).map(([id, record]) => [id, build(record, id)]));

/** Where a reset can start from: each makes the company's records into something else. */
export const scenarios = {
  // Hands back the same object, not a copy; that is enough because createRecords has just made it.
  company: (records: Records) => records,
  /** For measuring: a long list, and a short one of the same kind. */
  manyExpenses: (records: Records) => ({ ...records, expenses: createManyExpenses(5000) }),
  // Replaces the expenses whole, so none of the company's usual ones remain. The other domains are
  // passed on uncopied.
  fiftyExpenses: (records: Records) => ({ ...records, expenses: createManyExpenses(50) }),
  manyRequests: (records: Records) => ({ ...records, cardRequests: createManyRequests(2000) }),
  fiftyRequests: (records: Records) => ({ ...records, cardRequests: createManyRequests(50) }),
  /** Payments, a withdrawal and card checks wait for their confirmation. */
  confirmations: sendConfirmations,
} satisfies Record<string, (records: Records) => Records>;

/**
 * The names come from the keys of scenarios, which satisfies keeps literal; a new scenario needs
 * no entry here.
 */
export type Scenario = keyof typeof scenarios;

/**
 * The full company is built first even when a scenario then throws a part of it away. The compiler
 * checks the name, but one that arrives as plain text must be checked by the caller: an unknown
 * name such as "empty" ends in a TypeError.
 */
export function createRecords(scenario: Scenario = 'company'): Records {
  return scenarios[scenario](createCompany());
}
