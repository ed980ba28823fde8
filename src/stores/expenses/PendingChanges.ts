import { comparer } from 'mobx';

import type { ExpenseChanges, ExpenseRecord } from '#/contracts/records/expenses';
import type { Wire } from '#/contracts/Wire';
import { withEmptyParts } from '#/services/expenses/ExpensesService';

interface PendingExpense {
  /** As the platform has it. */
  saved: ExpenseRecord;
  changes: ExpenseChanges[];
  lastSave: Promise<unknown>;
}

/**
 * Changes that the user already sees and the platform hasn't confirmed. They lie on top of what the
 * platform has, so that a failed one can be taken away again, and a reload doesn't hide any.
 */
export class PendingChanges {
  private readonly expenses = new Map<string, PendingExpense>();

  constructor(private readonly show: (expense: ExpenseRecord) => void) {}

  /** Shows the changes at once. Those of one expense are sent one after the other. */
  async save(
    expense: ExpenseRecord,
    changes: ExpenseChanges,
    send: () => Promise<Partial<ExpenseRecord>>,
  ): Promise<ExpenseRecord> {
    const pending = this.expenses.get(expense.id) ?? {
      saved: expense,
      changes: [],
      lastSave: Promise.resolve(),
    };
    this.expenses.set(expense.id, pending);
    pending.changes.push(changes);
    this.show(toShown(pending));

    const answer = pending.lastSave.catch(() => undefined).then(send);
    pending.lastSave = answer;
    try {
      const saved = await answer;
      pending.saved = withEmptyParts({ ...pending.saved, ...saved });
      return pending.saved;
    } finally {
      pending.changes = pending.changes.filter((other) => other !== changes);
      if (this.expenses.get(expense.id) === pending) {
        if (pending.changes.length === 0) this.expenses.delete(expense.id);
        this.show(toShown(pending));
      }
    }
  }

  /** Fails when the latest change does. */
  async whenSaved(expenseId: string): Promise<void> {
    await this.expenses.get(expenseId)?.lastSave;
  }

  /** For news from the platform: gives the expense as it's to be shown. */
  revise(
    expense: ExpenseRecord,
    change: (saved: ExpenseRecord) => ExpenseRecord = () => expense,
  ): ExpenseRecord {
    const pending = this.expenses.get(expense.id);
    if (!pending) return change(expense);
    pending.saved = change(pending.saved);
    return toShown(pending);
  }

  /** Answers about this expense, or all, change nothing any more. */
  forget(expenseId?: string) {
    if (expenseId === undefined) this.expenses.clear();
    else this.expenses.delete(expenseId);
  }
}

/** Whether the changes would make no difference to the expense. */
export const isChangedTo = (expense: ExpenseRecord, changes: ExpenseChanges) =>
  comparer.structural(toWire(withChanges(expense, changes)), toWire(expense));

function toShown({ saved, changes }: PendingExpense) {
  return changes.reduce(withChanges, saved);
}

function withChanges(
  expense: ExpenseRecord,
  { document, reconciliation, perDiem, ...changes }: ExpenseChanges,
): ExpenseRecord {
  return {
    ...expense,
    ...changes,
    document: { ...expense.document, ...document },
    reconciliation: { ...expense.reconciliation, ...reconciliation },
    ...(perDiem && { perDiem: toWire(perDiem) }),
  };
}

function toWire<Value>(value: Value): Wire<Value> {
  return JSON.parse(JSON.stringify(value));
}
