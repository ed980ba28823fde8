import type { AccountStore } from '#/access/AccountStore';
import type { BulkApproval } from '#/contracts/records/requests';

/** What approvers see and do about the expenses of others, in any of their accounts. */
export class ExpenseApproval {
  constructor(private readonly accountStore: Pick<AccountStore, 'getAccountServices'>) {}

  approve(accountId: string, expenseId: string) {
    return this.serviceOf(accountId).approve(expenseId);
  }

  approveMany(accountId: string, payload: BulkApproval) {
    return this.serviceOf(accountId).approveMany(payload);
  }

  reject(accountId: string, expenseId: string, reason: string) {
    return this.serviceOf(accountId).reject(expenseId, reason);
  }

  return(accountId: string, expenseId: string, reason: string) {
    return this.serviceOf(accountId).return(expenseId, reason);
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
