import type { AccountStore } from '#/access/AccountStore';
import type { BulkApproval } from '#/contracts/records/requests';
import type { Attempt } from '#/services/http/sendOnce';

/** The approver's actions on colleagues' expenses, in any of the user's accounts. */
export class ExpenseApproval {
  constructor(private readonly accountStore: Pick<AccountStore, 'getAccountServices'>) {}

  approve(attempt: Attempt, accountId: string, expenseId: string) {
    return this.serviceOf(accountId).approve(attempt, expenseId);
  }

  approveMany(attempt: Attempt, accountId: string, payload: BulkApproval) {
    return this.serviceOf(accountId).approveMany(attempt, payload);
  }

  reject(attempt: Attempt, accountId: string, expenseId: string, reason: string) {
    return this.serviceOf(accountId).reject(attempt, expenseId, reason);
  }

  return(attempt: Attempt, accountId: string, expenseId: string, reason: string) {
    return this.serviceOf(accountId).return(attempt, expenseId, reason);
  }

  canDelete(accountId: string, expenseId: string) {
    return this.expensesOf(accountId).canDelete([expenseId]);
  }

  getExpenseRequest(accountId: string, expenseId: string) {
    return this.expensesOf(accountId).getExpenseRequest(expenseId);
  }

  getDocuments(accountId: string, expenseId: string) {
    return this.expensesOf(accountId).getDocuments(expenseId);
  }

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseWorkflowService;
  }

  private expensesOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseService;
  }
}
