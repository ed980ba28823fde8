import { CONFIG } from '#/config';
import {
  ExpenseFilterStatus,
  type ExpenseChanges,
  type ExpenseCountsV1,
  type ExpenseCountsV2,
  type ExpenseDocument,
  type ExpenseQuery,
  type ExpenseRecord,
  type ExpenseRequestRecord,
  type NewExpense,
} from '#/contracts/records/expenses';
import { reportError } from '#/platform/crashReporting';
import { call, callOnce } from '#/services/call';
import { ExpenseErrorResponse } from '#/services/expenses/ExpenseErrorResponse';
import type { ApiClient } from '#/services/http/clients';
import { statusOf, withServiceErrors } from '#/services/http/errors';
import type { FileClient, UploadDocument } from '#/services/http/FileClient';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.expenses;

export type IsMadeOfIt = (saved: ExpenseDocument) => Promise<boolean>;

export class ExpensesService {
  constructor(
    private readonly client: ApiClient,
    private readonly fileClient: FileClient,
  ) {}

  /** Returns the new expense's id. */
  createExpense(attempt: Attempt, expense: NewExpense): Promise<string> {
    return callOnce(attempt, this.client, api.create, { body: expense });
  }

  /** Returns null if the expense doesn't exist (404). */
  async findExpense(expenseId: string): Promise<ExpenseRecord | null> {
    try {
      return withEmptyParts(await call(this.client, api.get, { params: { expenseId } }));
    } catch (error) {
      if (statusOf(error) === 404) return null;
      throw error;
    }
  }

  async getExpense(expenseId: string): Promise<ExpenseRecord | undefined> {
    return (await absentWhenFailed(() => this.findExpense(expenseId))) ?? undefined;
  }

  /** The response may contain only part of the expense. */
  async updateExpense(expenseId: string, changes: ExpenseChanges): Promise<Partial<ExpenseRecord>> {
    try {
      return await call(this.client, api.update, { params: { expenseId }, body: changes });
    } catch (cause) {
      const reason = statusOf(cause) === 500 ? 'internal server error' : 'unknown error';
      throw new ExpenseErrorResponse({
        name: 'EXPENSE_UPDATE',
        message: `Expense Update failed due to ${reason}`,
        cause,
      });
    }
  }

  /** A failed request still counts as a success if all of the expenses turn out to be gone. */
  async delete(expenseIds: string[]): Promise<void> {
    try {
      await withServiceErrors(() => call(this.client, api.delete, { query: idsQuery(expenseIds) }));
    } catch (error) {
      const areGone = await Promise.all(expenseIds.map((id) => this.isGone(id)));
      if (!areGone.every(Boolean)) throw error;
    }
  }

  async canDelete(expenseIds: string[]): Promise<boolean> {
    const { canDelete } = await call(this.client, api.canDelete, { query: idsQuery(expenseIds) });
    return canDelete;
  }

  async uploadDocuments(
    attempt: Attempt,
    expenseId: string,
    documents: UploadDocument[],
  ): Promise<ExpenseDocument[]> {
    const saved = await this.fileClient.uploadExpenseDocuments<ExpenseDocument>(
      attempt,
      expenseId,
      documents,
    );
    return saved.map(withAbsoluteUrl);
  }

  /** Returns a function that checks whether a document on the server is a copy of this file. */
  async remember(document: UploadDocument): Promise<IsMadeOfIt> {
    const isCopy = await this.fileClient.rememberContent(document);
    return ({ url }) => isCopy(url);
  }

  async getDocuments(expenseId: string): Promise<ExpenseDocument[]> {
    const documents = await call(this.client, api.documents, { params: { expenseId } });
    return documents.map(withAbsoluteUrl);
  }

  deleteDocument(expenseId: string, documentId: string): Promise<void> {
    return call(this.client, api.deleteDocument, { params: { expenseId, documentId } });
  }

  getExpenseCounts(): Promise<ExpenseCountsV1> {
    return call(this.client, api.counts, { query: searchQuery() });
  }

  getExpenseCountsV2(): Promise<ExpenseCountsV2> {
    return call(this.client, api.countsV2, { query: searchQuery() });
  }

  async getExpenses(query: ExpenseQuery): Promise<{ items: ExpenseRecord[]; total: number }> {
    const request = { query: searchQuery(query), body: query };
    const { items, total } = await call(this.client, api.search, request);
    return { items: items.map(withEmptyParts), total };
  }

  getExpenseRequest(expenseId: string): Promise<ExpenseRequestRecord | undefined> {
    return absentWhenFailed(() =>
      call(this.client, mainApi.expenseRequests.get, { params: { expenseId } }),
    );
  }

  private isGone(expenseId: string): Promise<boolean> {
    return this.findExpense(expenseId).then(
      (expense) => expense === null,
      () => false,
    );
  }
}

async function absentWhenFailed<T>(load: () => Promise<T>): Promise<T | undefined> {
  try {
    return await load();
  } catch (error) {
    if (statusOf(error) !== 404) reportError(error);
    return undefined;
  }
}

/** Fills in missing nested objects, so that one incomplete expense can't crash the whole list. */
export function withEmptyParts(expense: ExpenseRecord): ExpenseRecord {
  const { document, reconciliation, approval } = expense;
  return {
    ...expense,
    document: { ...document },
    reconciliation: { ...reconciliation, customFields2: { ...reconciliation?.customFields2 } },
    approval: { ...approval },
  };
}

function withAbsoluteUrl(document: ExpenseDocument): ExpenseDocument {
  return { ...document, url: CONFIG.API_URL + document.url };
}

function idsQuery(ids: string[]) {
  return `ids=${encodeURIComponent(ids.join(','))}`;
}

/** Builds the query string by hand, because `own` (the user's own expenses) has no value. */
function searchQuery({ page, pageSize, olderThan, filter }: ExpenseQuery = {}) {
  const items = ['own'];
  if (page && pageSize) items.push(`skip=${(page - 1) * pageSize}`, `take=${pageSize}`);
  if (olderThan) items.push(`olderThan=${encodeURIComponent(olderThan)}`);
  const status = filter?.expenses;
  if (status && status !== ExpenseFilterStatus.All) {
    items.push(`status=${encodeURIComponent(status)}`);
  }
  return items.join('&');
}
