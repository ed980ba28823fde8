/*
 * Answers the app's expense calls: listing, counting, creating, changing and deleting expenses,
 * their documents, and the account's expense settings. A handler that changes an existing expense
 * first gets it through findOwnExpense, which refuses what the caller may not touch, then checks
 * the rules for that step, alters the shared records and ends with tellOfExpense. The search and
 * both counts start from listedExpenses, so they agree on whose expenses the caller gets. Deleting
 * only sets a status: the record stays where it is, and the list and the lookups pass over it.
 */
import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';

import { Policy } from '#/access/Policy';
import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { ExpenseFilterNames } from '#/contracts/filters/expenseFilters';
import { FileType } from '#/contracts/exports/fileType';
import { UpdateExpenseErrorCodes } from '#/contracts/expenses/expenseErrorCodes';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import { ExpenseWorkflowStepTypeV2 as StepV2 } from '#/contracts/expenses/expenseWorkflowSteps';
import { SsePayloadName } from '#/contracts/inbox/liveFeed';
import { ExpenseFilterStatus } from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus as ApprovalStatus } from '#/contracts/requests/expenseApprovals';
import { mainApi } from '#/services/paths';
import { allow, may } from '../http/access';
import type { Call } from '../http/Call';
import { pageOf } from '../http/paging';
import { Refusal } from '../http/Reply';
import type { Sandbox } from '../Sandbox';
import { newExpense, type Expense } from '../state/expenses';
import type { Apis } from './domains';
import { converted, requestedExpense, withChanges } from './expenseInput';
import {
  canDelete,
  expenseRecord,
  findExpense,
  findOwnExpense,
  isAwaitingOwner,
  isLate,
  mayChange,
} from './expenseRules';
import { keepUploads } from './files';

export function expenses({ '/platform': platform }: Apis) {
  const { expenses: api } = mainApi;

  platform.on(api.search, (call) => {
    const { query, records, body } = call;
    // An absent or unknown id gives no anchor, and the list starts at the newest expense. With an
    // anchor, the list keeps the anchor itself, which compares as 0, and whatever sorts after it;
    // `total` then counts from there on.
    const anchor = records.expenses[query.get('olderThan') ?? ''];
    const found = listedExpenses(call)
      .filter((expense) => hasStatus(call, expense, query.get('status')))
      .filter(segmentFilter(body?.filterSegment))
      .filter((expense) => !anchor || newestFirst(anchor, expense) <= 0)
      .sort(newestFirst);
    const items = pageOf(query, found).map((expense) => expenseRecord(records, expense));
    return { items, total: found.length };
  });

  platform.on(api.counts, (call) => {
    // Late expenses are already among those to submit, so they are not added again. With 2 to
    // submit and 3 to approve, waitingForInput is 2 and waitingForApprovalOrInput is 5.
    const { submit = 0, approve = 0, review, pay, ...others } = countSteps(call);
    return {
      all: others.all,
      waitingForInput: submit,
      waitingForApprovalOrInput: submit + approve,
      toReview: review,
      toPay: pay,
      lateForSubmission: others.lateForSubmission,
    };
  });
  platform.on(api.countsV2, countSteps);

  platform.on(api.create, (call) => {
    const expense = createExpense(call.sandbox, requestedExpense(call, call.body));
    return expense.id;
  });

  platform.on(api.get, (call) => expenseRecord(call.records, findExpense(call)));

  platform.on(api.update, (call) => {
    const expense = findOwnExpense(call);
    const changed = withChanges(call, expense, call.body);
    // Also an expense that is closed to changes may be sent back as it is.
    if (isDeepStrictEqual(essenceOf(changed), essenceOf(expense))) {
      // Both sides were compared without empty texts and nulls, so sending `note: ''` for an
      // expense that has no note ends here: nothing is stored and nobody is told.
      return expenseRecord(call.records, expense);
    }
    // Judged on the expense as it stands, not on the state that the body asks for.
    if (!mayChange(call, expense)) {
      throw new Refusal(400, UpdateExpenseErrorCodes.UnableToUpdateExpense);
    }
    // This puts another object in the record's place, while uploads and deletions alter the stored
    // one. Code that still holds `expense` after this line holds the old state.
    call.records.expenses[expense.id] = changed;
    tellOfExpense(call.sandbox, changed);
    return expenseRecord(call.records, changed);
  });

  platform.on(api.canDelete, (call) => ({
    canDelete: idsIn(call).every((id) => canDelete(findExpense(call, id))),
  }));

  platform.on(api.delete, (call) => {
    // All ids are looked up and checked before the first one is touched, so one refusal leaves
    // every expense as it was.
    const doomed = idsIn(call).map((id) => findOwnExpense(call, id));
    if (!doomed.every(canDelete)) throw new Refusal(400, 'The expense cannot be deleted');
    for (const expense of doomed) {
      expense.status = ExpenseStatus.Deleted;
      // An open request must not outlive its expense. Because the status changes here, an id that
      // is named twice doesn't get a second Cancel step.
      if (expense.approval.status === ApprovalStatus.Pending) {
        expense.approval.status = ApprovalStatus.Cancelled;
        // Steps are kept newest first; approvalsSoFar relies on that when it counts what stands
        // before the latest submission.
        expense.approval.steps.unshift({ action: Action.Cancel, actorId: call.person.id });
      }
      tellOfExpense(call.sandbox, expense);
    }
  });

  platform.on(api.documents, (call) => findExpense(call).documents);

  platform.on(api.uploadDocuments, async (call) => {
    const expense = findOwnExpense(call);
    // Checked before the form is read, since keepUploads stores the files at once and a refused
    // upload would leave them behind. Unlike an update, an upload is also accepted while the
    // expense is out for approval.
    if (expense.status === ExpenseStatus.Archived) {
      throw new Refusal(400, 'The expense is archived');
    }
    const documents = (await keepUploads(call)).map(({ id, contentType }) => ({
      id,
      url: `/files/${id}`,
      contentType,
    }));
    expense.documents.push(...documents);
    tellOfExpense(call.sandbox, expense);
    return documents;
  });

  platform.on(api.deleteDocument, (call) => {
    const expense = findOwnExpense(call);
    const document = expense.documents.find(({ id }) => id === call.param('documentId'));
    if (!document) throw new Refusal(404, 'There is no such document');
    // The route map of a mileage expense stays even when the expense is otherwise open to changes.
    if (!mayChange(call, expense) || document.documentType === FileType.MileageRouteMap) {
      throw new Refusal(400, 'The document cannot be removed');
    }
    expense.documents = expense.documents.filter((it) => it !== document);
    tellOfExpense(call.sandbox, expense);
  });

  platform.on(api.categories, (call) => settingsOf(call, Policy.ExpenseCategories_View).categories);
  platform.on(api.fields, (call) => settingsOf(call, Policy.ExpenseFields_View).fields);
  platform.on(api.workflows, (call) => settingsOf(call, Policy.Expenses_View).workflows);
}

/** Keeps a new expense, whichever way it came. */
export function createExpense(
  sandbox: Sandbox,
  details: Pick<Expense, 'accountId' | 'ownerId' | 'title' | 'paymentType'> & Partial<Expense>,
): Expense {
  // The id comes after the spread, so one in `details` can't replace it.
  const expense = newExpense({ ...details, id: randomUUID() });
  const account = sandbox.records.accounts[expense.accountId];
  // `details` may lack a reconciliation, so the conversion works on what newExpense returned, and
  // runs before the expense is stored and announced.
  expense.reconciliation = converted(expense.reconciliation, account);
  sandbox.records.expenses[expense.id] = expense;
  tellOfExpense(sandbox, expense);
  return expense;
}

/** Lets the owner's open lists load again. */
export function tellOfExpense({ liveFeed }: Sandbox, { accountId, id, ownerId }: Expense) {
  // The event carries ids only and the app has to fetch the rest, so callers change the records
  // first. It goes to the owner, also when a reviewer made the change.
  liveFeed.send(SsePayloadName.ExpensePersisted, { accountId, itemId: id }, ownerId);
}

/**
 * Dates are compared as text. The id settles equal dates, so two different expenses never compare
 * as 0 and an anchor marks one exact place in the list.
 */
const newestFirst = (a: Expense, b: Expense) =>
  b.createdAt.localeCompare(a.createdAt) || b.id.localeCompare(a.id);

/** With `own`, and for people who don't review expenses, only the caller's. */
function listedExpenses(call: Call<unknown>) {
  const { person, query, records } = call;
  const account = allow(call, Policy.Expenses_View);
  // The presence of `own` counts, whatever its value.
  const onlyOwn = query.has('own') || !may(person, account, Policy.ExpensesReview);
  return Object.values(records.expenses).filter(
    ({ accountId, ownerId, status }) =>
      accountId === account.id &&
      status !== ExpenseStatus.Deleted &&
      (!onlyOwn || ownerId === person.id),
  );
}

function hasStatus({ records }: Call<unknown>, expense: Expense, status: string | null) {
  switch (status) {
    case null:
    case ExpenseFilterStatus.All:
      return true;
    case ExpenseFilterStatus.Waiting:
    case ExpenseFilterStatus.Submit:
      return isAwaitingOwner(records, expense);
    default:
      throw new Refusal(400, `There is no status "${status}"`);
  }
}

function segmentFilter(segment?: { name: string } | null): (expense: Expense) => boolean {
  switch (segment?.name) {
    case undefined:
      return () => true;
    case ExpenseFilterNames.ProofExists:
      return ({ documents }) => documents.length > 0;
    case ExpenseFilterNames.ProofNotExists:
      return ({ documents }) => documents.length === 0;
    default:
      // Thrown while the filter is being built, so an unknown name is refused even when there is
      // nothing to filter.
      throw new Refusal(400, `The sandbox has no filter "${segment?.name}"`);
  }
}

function countSteps(call: Call<unknown>) {
  // Every step starts at 0, so that it can be added to and is reported even when no expense is in
  // it.
  const counts = Object.fromEntries(Object.values(StepV2).map((step) => [step, 0])) as Record<
    StepV2,
    number
  >;
  for (const expense of listedExpenses(call)) {
    counts.all += 1;
    const step = stepOf(call, expense);
    // An expense is in one step at most. Archived and settled ones have none and count only in
    // `all`, so the steps needn't add up to it.
    if (step) counts[step] += 1;
    if (isLate(call.records, expense)) counts.lateForSubmission += 1;
  }
  return counts;
}

/**
 * The first match wins. Expenses that wait for their owner or for approval can be drafts too, so
 * both tests must come before the one for Review.
 */
function stepOf({ records }: Call<unknown>, expense: Expense) {
  if (expense.status === ExpenseStatus.Archived) return undefined;
  if (isAwaitingOwner(records, expense)) return StepV2.Submit;
  if (expense.approval.status === ApprovalStatus.Pending) return StepV2.Approve;
  if (expense.status === ExpenseStatus.Draft) return StepV2.Review;
  // What gets here is past its draft. An unpaid per diem is owed to its owner; card and cash
  // expenses never lead to Pay.
  const isOwedMoney =
    !expense.isPaid &&
    expense.paymentType !== ExpensePaymentType.Card &&
    expense.paymentType !== ExpensePaymentType.Cash;
  return isOwedMoney ? StepV2.Pay : undefined;
}

function settingsOf(call: Call<unknown>, policy: Policy) {
  const settings = call.records.expenseSettings[allow(call, policy).id];
  if (!settings) throw new Refusal(404, 'The account has no expense settings');
  return settings;
}

/** An empty text says no more than a missing one. */
const essenceOf = (value: unknown): unknown =>
  JSON.parse(
    JSON.stringify(value, (_, it: unknown) => (it === '' || it === null ? undefined : it)),
  );

function idsIn({ query }: Call<unknown>) {
  // "a,,b" gives a and b. An empty list has to be refused, because `every` is true for it and
  // canDelete would say yes to nothing.
  const ids = (query.get('ids') ?? '').split(',').filter(Boolean);
  if (ids.length === 0) throw new Refusal(400, 'The call names no expenses');
  return ids;
}
