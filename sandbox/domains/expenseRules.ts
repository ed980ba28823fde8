import { Policy } from '#/access/Policy';
import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import { BuiltInExpenseField as Field } from '#/contracts/expenseFields/expenseFields';
import type {
  CustomFieldEntry,
  ExpenseCategoryNode,
  ExpenseRecord,
} from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus as ApprovalStatus } from '#/contracts/requests/expenseApprovals';
import { allow, may } from '../http/access';
import type { Call } from '../http/Call';
import { Refusal } from '../http/Reply';
import { TEAMS_FIELD_ID } from '../state/customFields';
import { daysAgo } from '../state/dates';
import type { Expense } from '../state/expenses';
import type { Records } from '../state/records';
import { approversBy } from './approvers';

/** Card expenses that wait for longer than this get the card blocked in the end. */
const LATE_AFTER_DAYS = 31;

/** The expense as the app sees it. */
export function expenseRecord(records: Records, expense: Expense): ExpenseRecord {
  const { accountId, documents, approval, document, ...details } = expense;
  return {
    ...details,
    category: categoryOf(records, expense)?.text,
    document: { ...document, hasProof: documents.length > 0 },
    approval: { id: approval.id, status: approval.status },
  };
}

export function categoryOf(records: Records, { accountId, categoryId }: Expense) {
  return categoryId ? findCategory(records, accountId, categoryId) : undefined;
}

export function findCategory(records: Records, accountId: string, categoryId: string) {
  const find = (nodes: readonly ExpenseCategoryNode[] = []): ExpenseCategoryNode | undefined => {
    for (const node of nodes) {
      const found = node.id === categoryId ? node : find(node.children);
      if (found) return found;
    }
    return undefined;
  };
  return find(records.expenseSettings[accountId]?.categories);
}

/** Who must approve expenses of this kind, one after the other. */
export function approvalPolicies(records: Records, { accountId, paymentType }: Expense) {
  return records.expenseSettings[accountId]?.workflows[paymentType]?.approve?.policies ?? [];
}

/** What has happened since the expense was last handed in. */
export function approvalsSoFar({ approval: { steps } }: Expense) {
  const submission = steps.findIndex(({ action }) => action === Action.Create);
  return steps.slice(0, submission).filter(({ action }) => action === Action.Approve).length;
}

export function approversUnder(
  records: Records,
  expense: Expense,
  policies: ReturnType<typeof approvalPolicies>,
) {
  const { accountId, ownerId: userId } = expense;
  const requester = { accountId, userId, teamId: teamOf(records, expense)?.id };
  return policies.flatMap((policy) => approversBy(records, policy, requester));
}

/** The owner, and whoever the request has reached. */
export function concernedBy(records: Records, expense: Expense): string[] {
  const { ownerId, approval } = expense;
  if (!approval.submittedAt) return [];
  const reached = approvalPolicies(records, expense).slice(0, approvalsSoFar(expense) + 1);
  const actors = approval.steps.map(({ actorId }) => actorId);
  return [...new Set([ownerId, ...approversUnder(records, expense, reached), ...actors])];
}

/** The names of what its owner must still fill in. */
export function missingFields(records: Records, expense: Expense): string[] {
  const { accountId, ownerId, document, documents, paymentType } = expense;
  const values: Partial<Record<Field, unknown>> = {
    [Field.Note]: expense.note?.trim(),
    [Field.Category]: expense.categoryId,
    [Field.DocumentHasProof]: documents.length > 0 || paymentType === ExpensePaymentType.PerDiem,
    [Field.DocumentType]: document.attachmentType,
    [Field.DocumentDate]: document.date,
  };
  const builtIn = (records.expenseSettings[accountId]?.fields ?? [])
    .filter(({ id, isSubmitRequired }) => isSubmitRequired && id in values && !values[id])
    .map(({ id }) => id);

  const { customFields2 } = expense.reconciliation;
  const custom = Object.values(records.customFields[accountId] ?? {})
    .filter(({ id, isRequired }) => isRequired && !isFilled(customFields2[id]))
    .filter(
      ({ isVisibleOnSpecificCategories, expenseCategories = [] }) =>
        !isVisibleOnSpecificCategories ||
        expenseCategories.length === 0 ||
        expenseCategories.some(({ id }) => id === expense.categoryId),
    )
    .map(({ label }) => label);

  const isTeamMissing =
    teamsOf(records, accountId, ownerId).length > 1 && !isFilled(customFields2[TEAMS_FIELD_ID]);
  return [...builtIn, ...custom, ...(isTeamMissing ? ['team'] : [])];
}

const isFilled = (entry?: CustomFieldEntry) =>
  Boolean(entry?.value || Object.keys(entry?.selectedValues ?? {}).length);

export const teamsOf = (records: Records, accountId: string, userId: string) =>
  Object.values(records.teams).filter(
    (team) => team.accountId === accountId && team.employeeIds.includes(userId),
  );

/** The team that an expense is coded with, or else the first one of its owner. */
export function teamOf(records: Records, { accountId, ownerId, reconciliation }: Expense) {
  const chosen = Object.entries(
    reconciliation.customFields2[TEAMS_FIELD_ID]?.selectedValues ?? {},
  ).find(([, { childId }]) => !childId);
  return chosen ? records.teams[chosen[0]] : teamsOf(records, accountId, ownerId)[0];
}

const isWithOwner = ({ approval }: Expense) =>
  approval.status === ApprovalStatus.Draft || approval.status === ApprovalStatus.Cancelled;

/** Whether the expense waits for its owner. */
export function isAwaitingOwner(records: Records, expense: Expense) {
  return (
    expense.status === ExpenseStatus.Draft &&
    isWithOwner(expense) &&
    (approvalPolicies(records, expense).length > 0 || missingFields(records, expense).length > 0)
  );
}

export const isLate = (records: Records, expense: Expense) =>
  expense.paymentType === ExpensePaymentType.Card &&
  expense.createdAt < daysAgo(LATE_AFTER_DAYS) &&
  isAwaitingOwner(records, expense);

/** Owners change what they haven't handed in; reviewers change what isn't archived. */
export function mayChange(call: Call<unknown>, expense: Expense) {
  const { account, person, records } = call;
  if (expense.status === ExpenseStatus.Archived) return false;
  if (may(person, account, Policy.ExpensesReview)) return true;
  const isOpen = isWithOwner(expense) || approvalPolicies(records, expense).length === 0;
  return expense.status === ExpenseStatus.Draft && isOpen;
}

/** What came from a card stays; so does what was paid or approved. */
export const canDelete = ({ paymentType, status, isPaid, approval }: Expense) =>
  paymentType !== ExpensePaymentType.Card &&
  status === ExpenseStatus.Draft &&
  !isPaid &&
  approval.status !== ApprovalStatus.Approved;

/**
 * An expense of the call's account that the caller may see: their own, one whose approval has
 * reached them, or any when they review expenses. What was deleted is gone.
 */
export function findExpense(call: Call<unknown>, expenseId = call.param('expenseId')): Expense {
  const account = allow(call, Policy.Expenses_View);
  const expense = call.records.expenses[expenseId];
  if (expense?.accountId !== account.id || expense.status === ExpenseStatus.Deleted) {
    throw new Refusal(404, 'There is no such expense');
  }
  const { person, records } = call;
  const maySee =
    expense.ownerId === person.id ||
    may(person, account, Policy.ExpensesReview) ||
    concernedBy(records, expense).includes(person.id);
  if (!maySee) throw new Refusal(403, 'Not your own expense');
  return expense;
}

/** The caller's own expense, or anybody's for those who review them. */
export function findOwnExpense(call: Call<unknown>, expenseId?: string): Expense {
  const expense = findExpense(call, expenseId);
  const isOwn = expense.ownerId === call.person.id;
  if (!isOwn && !may(call.person, call.account, Policy.ExpensesReview)) {
    throw new Refusal(403, 'Not your own expense');
  }
  return expense;
}
