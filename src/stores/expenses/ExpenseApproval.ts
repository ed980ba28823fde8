import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { BulkApproval } from '#/contracts/records/requests';
import type { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import type { CurrentExpense } from '#/stores/expenses/CurrentExpense';

/** What owners and approvers do about the approval of an expense, in any of the user's accounts. */
export class ExpenseApproval {
  constructor(
    private readonly current: CurrentExpense,
    private readonly accountStore: Pick<AccountStore, 'accountServices' | 'getAccountServices'>,
  ) {}

  /** With all that its user sees in it: a change that is refused meanwhile keeps it back. */
  async send({ id }: ExpenseRecord, accountId?: string): Promise<void> {
    const service = accountId ? this.serviceOf(accountId) : this.ownService;
    await this.current.whenSaved(id);
    const request = await service?.sendForApproval(id);
    if (request) this.setStatus(id, request.status);
  }

  async recall({ id }: ExpenseRecord): Promise<void> {
    const request = await this.ownService?.recall(id);
    if (request) this.setStatus(id, request.status);
  }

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

  private get ownService() {
    return this.accountStore.accountServices?.expenseWorkflowService;
  }

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseWorkflowService;
  }

  private setStatus(expenseId: string, status: ExpenseApprovalRequestStatus) {
    this.current.revise(expenseId, (expense) => ({
      ...expense,
      approval: { ...expense.approval, status },
    }));
  }
}
