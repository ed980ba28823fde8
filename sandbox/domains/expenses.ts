import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';

import { AccountFeatures } from '#/access/AccountFeatures';
import { Policy } from '#/access/Policy';
import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { ExpenseFilterNames } from '#/contracts/filters/expenseFilters';
import { FileType } from '#/contracts/exports/fileType';
import {
  CreateExpenseErrorCode,
  CreateExpenseMileageErrorCode,
  CreateExpensePerDiemErrorCode,
  UpdateExpenseErrorCodes,
} from '#/contracts/expenses/expenseErrorCodes';
import { AttachmentType, ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import { ExpenseWorkflowStepTypeV2 as StepV2 } from '#/contracts/expenses/expenseWorkflowSteps';
import { SsePayloadName } from '#/contracts/inbox/liveFeed';
import { PurchaseOrderStatus } from '#/contracts/purchaseOrders/PurchaseOrders';
import type { Account, AccountConfig } from '#/contracts/records/accounts';
import {
  ExpenseFilterStatus,
  type ExpenseChanges,
  type ExpenseReconciliation,
  type NewExpense,
} from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus as ApprovalStatus } from '#/contracts/requests/expenseApprovals';
import type { Wire } from '#/contracts/Wire';
import { mainApi } from '#/services/paths';
import { allow, may, roleIn } from '../http/access';
import type { Call } from '../http/Call';
import { checkBody, isRecord } from '../http/check';
import { pageOf } from '../http/paging';
import { Refusal } from '../http/Reply';
import type { Sandbox } from '../Sandbox';
import { newExpense, type Expense } from '../state/expenses';
import { fxRate } from '../state/fxRates';
import type { Apis } from './domains';
import {
  canDelete,
  expenseRecord,
  findCategory,
  findExpense,
  findOwnExpense,
  isAwaitingOwner,
  isLate,
  mayChange,
} from './expenseRules';
import { keepUploads } from './files';
import { mileageAmount } from './mileage';
import { paidPerDiem } from './perDiem';

export function expenses({ '/platform': platform }: Apis) {
  const { expenses: api } = mainApi;

  platform.on(api.search, (call) => {
    const { query, records, body } = call;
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
    // The app also sends what it hasn't changed, of expenses that are closed to changes, too.
    if (isDeepStrictEqual(essenceOf(changed), essenceOf(expense))) {
      return expenseRecord(call.records, expense);
    }
    if (!mayChange(call, expense)) {
      throw new Refusal(400, UpdateExpenseErrorCodes.UnableToUpdateExpense);
    }
    call.records.expenses[expense.id] = changed;
    tellOfExpense(call.sandbox, changed);
    return expenseRecord(call.records, changed);
  });

  platform.on(api.canDelete, (call) => ({
    canDelete: idsIn(call).every((id) => canDelete(findExpense(call, id))),
  }));

  platform.on(api.delete, (call) => {
    const doomed = idsIn(call).map((id) => findOwnExpense(call, id));
    if (!doomed.every(canDelete)) throw new Refusal(400, 'The expense cannot be deleted');
    for (const expense of doomed) {
      expense.status = ExpenseStatus.Deleted;
      if (expense.approval.status === ApprovalStatus.Pending) {
        expense.approval.status = ApprovalStatus.Cancelled;
        expense.approval.steps.unshift({ action: Action.Cancel, actorId: call.person.id });
      }
      tellOfExpense(call.sandbox, expense);
    }
  });

  platform.on(api.documents, (call) => findExpense(call).documents);

  platform.on(api.uploadDocuments, async (call) => {
    const expense = findOwnExpense(call);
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
  const expense = newExpense({ ...details, id: randomUUID() });
  const account = sandbox.records.accounts[expense.accountId];
  expense.reconciliation = converted(expense.reconciliation, account);
  sandbox.records.expenses[expense.id] = expense;
  tellOfExpense(sandbox, expense);
  return expense;
}

/** Lets the owner's open lists load again. */
export function tellOfExpense({ liveFeed }: Sandbox, { accountId, id, ownerId }: Expense) {
  liveFeed.send(SsePayloadName.ExpensePersisted, { accountId, itemId: id }, ownerId);
}

const newestFirst = (a: Expense, b: Expense) =>
  b.createdAt.localeCompare(a.createdAt) || b.id.localeCompare(a.id);

/** With `own`, and for people who don't review expenses, only the caller's. */
function listedExpenses(call: Call<unknown>) {
  const { person, query, records } = call;
  const account = allow(call, Policy.Expenses_View);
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
      throw new Refusal(400, `The sandbox has no filter "${segment?.name}"`);
  }
}

function countSteps(call: Call<unknown>) {
  const counts = Object.fromEntries(Object.values(StepV2).map((step) => [step, 0])) as Record<
    StepV2,
    number
  >;
  for (const expense of listedExpenses(call)) {
    counts.all += 1;
    const step = stepOf(call, expense);
    if (step) counts[step] += 1;
    if (isLate(call.records, expense)) counts.lateForSubmission += 1;
  }
  return counts;
}

function stepOf({ records }: Call<unknown>, expense: Expense) {
  if (expense.status === ExpenseStatus.Archived) return undefined;
  if (isAwaitingOwner(records, expense)) return StepV2.Submit;
  if (expense.approval.status === ApprovalStatus.Pending) return StepV2.Approve;
  if (expense.status === ExpenseStatus.Draft) return StepV2.Review;
  const isOwedMoney =
    !expense.isPaid &&
    expense.paymentType !== ExpensePaymentType.Card &&
    expense.paymentType !== ExpensePaymentType.Cash;
  return isOwedMoney ? StepV2.Pay : undefined;
}

const creatableTypes: Partial<
  Record<ExpensePaymentType, [AccountFeatures, keyof NonNullable<AccountConfig['expenseTypes']>]>
> = {
  bank: [AccountFeatures.bankPayments, 'bank'],
  cash: [AccountFeatures.cashPayments, 'cash'],
  mileage: [AccountFeatures.mileage, 'mileage'],
  perDiem: [AccountFeatures.perDiem, 'perDiem'],
  reimbursable: [AccountFeatures.reimbursements, 'reimbursable'],
};

export function checkPaymentType(call: Call<unknown>, account: Account, type: ExpensePaymentType) {
  const [feature, ruleName] = creatableTypes[type] ?? [];
  const rule = ruleName && account.config?.expenseTypes?.[ruleName];
  const role = roleIn(call.person, account.id);
  const isAllowed = !rule || (rule.isEnabled && rule.roles.some((it) => it === role));
  if (!feature || !account.features?.[feature] || !isAllowed) {
    throw new Refusal(400, CreateExpenseErrorCode.UnableToCreateExpense);
  }
}

function requestedExpense(call: Call<unknown>, body: Wire<NewExpense>) {
  const account = allow(call, Policy.ExpensesCreate);
  checkBody(body, {
    title: 'string',
    paymentType: 'string',
    owner: 'string',
    mileage: 'object?',
    perDiem: 'object?',
    purchaseOrderId: 'string?',
  });
  const { title, paymentType, owner, mileage, perDiem, purchaseOrderId } = body;
  if (owner !== call.person.id) throw new Refusal(403, 'Expenses are created by their owners');
  checkPaymentType(call, account, paymentType);
  checkPurchaseOrder(call, purchaseOrderId);
  const details = { accountId: account.id, ownerId: owner, title, paymentType, purchaseOrderId };

  if (paymentType === ExpensePaymentType.Mileage) {
    if (!mileage) throw new Refusal(400, CreateExpenseMileageErrorCode.MissingMileageInfo);
    const routeMap = {
      id: randomUUID(),
      url: '/files/route-map.jpg',
      contentType: 'image/jpeg',
      documentType: FileType.MileageRouteMap,
    };
    const reconciliation = { ...mileageAmount(call, mileage), customFields2: {} };
    return { ...details, mileage, documents: [routeMap], reconciliation };
  }
  if (paymentType === ExpensePaymentType.PerDiem) {
    if (!perDiem) throw new Refusal(400, CreateExpensePerDiemErrorCode.MissingPerDiemInfo);
    const { perDiem: kept, ...amount } = paidPerDiem(call, perDiem);
    return { ...details, perDiem: kept, reconciliation: { ...amount, customFields2: {} } };
  }
  return details;
}

/** Fields that the app may change; whatever else a whole record brings along is left alone. */
const EDITABLE = {
  expense: ['title', 'note', 'categoryId', 'supplier', 'purchaseOrderId'],
  document: ['date', 'servicePeriod', 'attachmentType', 'number'],
  reconciliation: ['totalAmount', 'currency', 'customFields2'],
};

function withChanges(
  call: Call<unknown>,
  expense: Expense,
  changes: Wire<ExpenseChanges>,
): Expense {
  checkBody(changes, {
    title: 'string?',
    note: 'string?',
    categoryId: 'string?',
    supplier: 'object?',
    purchaseOrderId: 'string?',
    document: 'object?',
    reconciliation: 'object?',
    mileage: 'object?',
    perDiem: 'object?',
  });
  const { categoryId, purchaseOrderId, mileage, perDiem } = changes;
  if (categoryId && !findCategory(call.records, expense.accountId, categoryId)) {
    throw new Refusal(400, 'There is no such category');
  }
  if (purchaseOrderId !== expense.purchaseOrderId) checkPurchaseOrder(call, purchaseOrderId);

  const trip = perDiem ? paidPerDiem(call, perDiem) : undefined;
  const reconciliation = {
    ...expense.reconciliation,
    ...pick(changes.reconciliation, EDITABLE.reconciliation),
    ...(mileage && mileageAmount(call, mileage)),
    ...(trip && { totalAmount: trip.totalAmount, currency: trip.currency }),
  };
  checkReconciliation(expense, reconciliation);
  checkDocument(changes.document);
  return {
    ...expense,
    ...pick(changes, EDITABLE.expense),
    ...(mileage && { mileage }),
    ...(trip && { perDiem: trip.perDiem }),
    document: { ...expense.document, ...pick(changes.document, EDITABLE.document) },
    reconciliation: converted(reconciliation, call.account),
  };
}

/** With the official rate to the account's currency. */
function converted(reconciliation: ExpenseReconciliation, account?: Account) {
  const { currency } = reconciliation;
  return {
    ...reconciliation,
    fxRate: currency && account ? fxRate(currency, account.baseCurrency) : undefined,
    isFxOfficial: true,
  };
}

function checkReconciliation(
  expense: Expense,
  { totalAmount, currency, customFields2 }: ExpenseReconciliation,
) {
  if (totalAmount != null && !Number.isFinite(totalAmount)) {
    throw new Refusal(400, 'The amount must be a number');
  }
  if (currency != null && !/^[A-Z]{3}$/.test(currency)) {
    throw new Refusal(400, 'The currency must have three letters');
  }
  if (expense.isPaid && currency !== expense.reconciliation.currency) {
    throw new Refusal(400, UpdateExpenseErrorCodes.CannotUpdateCurrencyOfPaidExpense);
  }
  if (!isRecord(customFields2) || !Object.values(customFields2).every(isRecord)) {
    throw new Refusal(400, 'The custom fields must be objects');
  }
}

function checkDocument(document: Wire<ExpenseChanges['document']> | null) {
  if (!document) return;
  checkBody(document, {
    date: 'string?',
    servicePeriod: 'string?',
    attachmentType: 'string?',
    number: 'string?',
  });
  const { date, attachmentType } = document;
  if (date && Number.isNaN(Date.parse(date))) throw new Refusal(400, 'The date is not valid');
  if (attachmentType && !Object.values(AttachmentType).includes(attachmentType)) {
    throw new Refusal(400, 'There is no such kind of document');
  }
}

function checkPurchaseOrder({ account, records }: Call<unknown>, id?: string | null) {
  if (!id) return;
  const order = records.purchaseOrders[id];
  if (order?.accountId !== account.id || order.status !== PurchaseOrderStatus.Open) {
    throw new Refusal(400, 'There is no such open purchase order');
  }
}

function settingsOf(call: Call<unknown>, policy: Policy) {
  const settings = call.records.expenseSettings[allow(call, policy).id];
  if (!settings) throw new Refusal(404, 'The account has no expense settings');
  return settings;
}

const pick = (source: object | null | undefined, names: string[]) =>
  Object.fromEntries(Object.entries(source ?? {}).filter(([name]) => names.includes(name)));

/** An empty text says no more than a missing one. */
const essenceOf = (value: unknown): unknown =>
  JSON.parse(
    JSON.stringify(value, (_, it: unknown) => (it === '' || it === null ? undefined : it)),
  );

function idsIn({ query }: Call<unknown>) {
  const ids = (query.get('ids') ?? '').split(',').filter(Boolean);
  if (ids.length === 0) throw new Refusal(400, 'The call names no expenses');
  return ids;
}
