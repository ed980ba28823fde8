/*
 * Puts together the categories, built-in fields and approval workflows of three accounts, by
 * account id. The category tree is built anew for each account, while the field list and the two
 * workflow sets are constants that accounts have in common. A change made in place to one of those
 * constants would therefore show in the other accounts that use it and in later results of
 * createExpenseSettings.
 */
import { Role } from '#/contracts/accounts/roles';
import { BuiltInExpenseField as Field } from '#/contracts/expenseFields/expenseFields';
import type {
  ExpenseCategoryNode,
  ExpenseFieldConfig,
  ExpenseWorkflowConfig,
} from '#/contracts/records/expenses';
import { ExpenseWorkflowPolicyType as Policy } from '#/contracts/requests/expenseApprovals';
import { daysAgo } from './dates';

/** How an account codes its expenses and who decides on them. */
export interface ExpenseSettings {
  /**
   * A tree: a node without children can be chosen as it stands, as with 'office'. A deleted
   * category keeps its place and carries a deletedAt.
   */
  categories: ExpenseCategoryNode[];
  fields: ExpenseFieldConfig[];
  /**
   * By payment type; the steps that a type has differ, so card and cash have no step that pays
   * money out.
   */
  workflows: ExpenseWorkflowConfig;
}

const everybody = [Role.Employee, Role.Accounting, Role.Admin];

/**
 * The list is the same object in all accounts; to let one account differ, give it a list of its
 * own.
 */
const fields: ExpenseFieldConfig[] = [
  { id: Field.Note, visibility: everybody, isSubmitRequired: false },
  { id: Field.Category, visibility: everybody, isSubmitRequired: true },
  { id: Field.DocumentHasProof, visibility: everybody, isSubmitRequired: true },
  { id: Field.DocumentDate, visibility: everybody, isSubmitRequired: false },
  { id: Field.DocumentType, visibility: everybody, isSubmitRequired: false },
  { id: Field.DocumentNumber, visibility: [Role.Accounting, Role.Admin], isSubmitRequired: false },
  { id: Field.Supplier, visibility: everybody, isSubmitRequired: false },
  { id: Field.TaxRate, visibility: [Role.Accounting], isSubmitRequired: false },
];

/**
 * Wraps policies in the shape a workflow step expects, in the order given: two arguments give two
 * entries, and by() gives an empty list, so the step is there but asks for nobody.
 */
const by = (...types: Policy[]) => ({ policies: types.map((type) => ({ type })) });

/** Employees hand their expenses in; a bank transfer needs two approvals, small cash none. */
const submittedWorkflows: ExpenseWorkflowConfig = {
  bank: {
    submit: by(Policy.On),
    approve: by(Policy.TeamManager, Policy.Admin),
    pay: by(Policy.AccountantAndAdmin),
  },
  card: { submit: by(Policy.On), approve: by(Policy.TeamManager) },
  cash: { submit: by(Policy.Off), approve: by() },
  mileage: { submit: by(Policy.On), approve: by(Policy.Admin), reimburse: by(Policy.Accountant) },
  perDiem: { submit: by(Policy.On), approve: by(Policy.Admin), reimburse: by(Policy.Accountant) },
  reimbursable: {
    submit: by(Policy.On),
    approve: by(Policy.Admin),
    reimburse: by(Policy.AccountantAndAdmin),
  },
};

/** Cards are only coded; whatever pays money out is approved. */
const plainWorkflows: ExpenseWorkflowConfig = {
  bank: { approve: by(Policy.Admin), pay: by(Policy.Accountant) },
  card: { approve: by() },
  cash: { approve: by() },
  mileage: { approve: by(Policy.Admin), reimburse: by(Policy.Accountant) },
  perDiem: { approve: by(Policy.Admin), reimburse: by(Policy.Accountant) },
  reimbursable: { approve: by(Policy.Admin), reimburse: by(Policy.Accountant) },
};

/**
 * A function and not a constant, so that deletedAt is reckoned at each call and no two accounts
 * share nodes. Other code relies on these ids: the guests field is tied to 'client-meals', and per
 * diems are filed under 'allowances'.
 */
const categories = (): ExpenseCategoryNode[] => [
  {
    id: 'travel',
    text: 'Travel',
    children: [
      { id: 'trains', text: 'Trains' },
      { id: 'taxis', text: 'Taxis' },
      { id: 'hotels', text: 'Hotels' },
      {
        id: 'vehicles',
        text: 'Vehicles',
        children: [
          { id: 'fuel', text: 'Fuel' },
          { id: 'parking', text: 'Parking' },
        ],
      },
    ],
  },
  {
    id: 'food',
    text: 'Food and drink',
    children: [
      { id: 'refreshments', text: 'Refreshments' },
      { id: 'client-meals', text: 'Meals with clients' },
    ],
  },
  {
    id: 'marketing',
    text: 'Marketing',
    children: [
      { id: 'print', text: 'Print' },
      { id: 'fax-mailings', text: 'Fax mailings', deletedAt: daysAgo(400) },
    ],
  },
  { id: 'office', text: 'Office supplies' },
  { id: 'software', text: 'Software' },
  { id: 'allowances', text: 'Allowances' },
];

export const createExpenseSettings = (): Record<string, ExpenseSettings> => ({
  'halden-uk': { categories: categories(), fields, workflows: submittedWorkflows },
  'halden-de': { categories: categories(), fields, workflows: plainWorkflows },
  'halden-us': { categories: categories(), fields, workflows: plainWorkflows },
});
