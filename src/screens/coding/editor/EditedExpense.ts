import type { ExpenseChanges, ExpenseRecord } from '#/contracts/records/expenses';

/** What the editor needs of the screen that it opens over. */
export interface EditedExpense {
  readonly expense?: ExpenseRecord;
  readonly isDocumentDateVisible: boolean;
  readonly isDocumentTypeVisible: boolean;
  readonly isDocumentNumberVisible: boolean;
  readonly isSupplierFieldVisible: boolean;
  readonly isWaitingForDocumentDate: boolean;
  readonly isWaitingForDocumentType: boolean;
  readonly isWaitingForDocumentNumber: boolean;

  /** The purchase order chosen in the editor. */
  readonly expensePurchaseOrderId?: string;
  readonly currentExpensePurchaseOrderIdentifier?: string;
  /** The number of the one that is saved; absent until looked up. */
  readonly expensePurchaseOrderIdentifier?: string;
  setExpensePurchaseOrderId(id?: string): void;
  setCurrentExpensePurchaseOrderIdentifier(identifier?: string): void;
  setExpensePurchaseOrderIdentifier(identifier?: string): void;

  updateExpense(changes: ExpenseChanges): Promise<unknown>;
}
