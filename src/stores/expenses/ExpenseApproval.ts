import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { BulkApproval } from '#/contracts/records/requests';
import { ExpenseApprovalRequestStatus as Status } from '#/contracts/requests/expenseApprovals';
import type { AccountServices } from '#/services/AccountServices';
import type { Attempt } from '#/services/http/sendOnce';
import type { CurrentExpense } from '#/stores/expenses/CurrentExpense';

/** What owners and approvers do about the approval of an expense, in any of the user's accounts. */
export class ExpenseApproval {
  constructor(
    private readonly current: CurrentExpense,
    private readonly accountStore: Pick<AccountStore, 'accountServices' | 'getAccountServices'>,
  ) {}

  /** With all that its user sees in it: a change that is refused meanwhile keeps it back. */
  async send({ id }: ExpenseRecord, accountId?: string): Promise<void> {
    const services = accountId
      ? this.accountStore.getAccountServices(accountId)
      : this.accountStore.accountServices;
    await this.current.whenSaved(id);
    await this.change(id, services, 'sendForApproval', [Status.Pending, Status.Approved]);
  }

  async recall({ id }: ExpenseRecord): Promise<void> {
    await this.change(id, this.accountStore.accountServices, 'recall', [Status.Draft]);
  }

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

  /** Whatever was answered: when the expense is in one of the `wanted` statuses, it has worked. */
  private async change(
    id: string,
    services: AccountServices | undefined,
    step: 'sendForApproval' | 'recall',
    wanted: Status[],
  ) {
    if (!services) return;
    try {
      const { status } = await services.expenseWorkflowService[step](id);
      this.current.revise(id, (expense) => ({
        ...expense,
        approval: { ...expense.approval, status },
      }));
    } catch (error) {
      const found = await this.current.lookAgain(services.expenseService, id);
      if (!found || !wanted.includes(found.approval.status)) throw error;
    }
  }

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseWorkflowService;
  }
}
