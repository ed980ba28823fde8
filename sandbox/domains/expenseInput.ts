import { randomUUID } from 'node:crypto';

import { AccountFeatures } from '#/access/AccountFeatures';
import { Policy } from '#/access/Policy';
import { FileType } from '#/contracts/exports/fileType';
import {
  CreateExpenseErrorCode,
  CreateExpenseMileageErrorCode,
  CreateExpensePerDiemErrorCode,
  UpdateExpenseErrorCodes,
} from '#/contracts/expenses/expenseErrorCodes';
import { AttachmentType, ExpensePaymentType } from '#/contracts/expenses/expenses';
import { PurchaseOrderStatus } from '#/contracts/purchaseOrders/PurchaseOrders';
import type { Account, AccountConfig } from '#/contracts/records/accounts';
import type {
  ExpenseChanges,
  ExpenseReconciliation,
  NewExpense,
} from '#/contracts/records/expenses';
import type { Wire } from '#/contracts/Wire';
import { allow, roleIn } from '../http/access';
import type { Call } from '../http/Call';
import { checkBody, isRecord } from '../http/check';
import { Refusal } from '../http/Reply';
import type { Expense } from '../state/expenses';
import { fxRate } from '../state/fxRates';
import { findCategory } from './expenseRules';
import { mileageAmount } from './mileage';
import { paidPerDiem } from './perDiem';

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

export function requestedExpense(call: Call<unknown>, body: Wire<NewExpense>) {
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

export function withChanges(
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
export function converted(reconciliation: ExpenseReconciliation, account?: Account) {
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

const pick = (source: object | null | undefined, names: string[]) =>
  Object.fromEntries(Object.entries(source ?? {}).filter(([name]) => names.includes(name)));
