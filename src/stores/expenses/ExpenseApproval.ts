import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseRecord, ExpenseRequestRecord } from '#/contracts/records/expenses';
import type { BulkApproval } from '#/contracts/records/requests';
import { ExpenseApprovalRequestStatus as Status } from '#/contracts/requests/expenseApprovals';
import type { AccountServices } from '#/services/AccountServices';
import { OneTimeCalls } from '#/services/http/OneTimeCalls';
import type { Attempt } from '#/services/http/sendOnce';
import type { CurrentExpense } from '#/stores/expenses/CurrentExpense';

/** What owners and approvers do about the approval of an expense, in any of the user's accounts. */
export class ExpenseApproval {
  private readonly sending = new OneTimeCalls<ExpenseRequestRecord>();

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

  forget() {
    this.sending.forget();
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

  /** `done` are the statuses that tell that it has got through, although its answer was lost. */
  private async change(
    id: string,
    services: AccountServices | undefined,
    step: 'sendForApproval' | 'recall',
    done: Status[],
  ) {
    if (!services) return;
    const sending = this.sending.send(
      `${step} ${id}`,
      () => services.expenseWorkflowService[step](id),
      async () => {
        const request = await services.expenseService.getExpenseRequest(id);
        return request && done.includes(request.status) ? request : undefined;
      },
    );
    const { status } = await sending.catch(async (error: unknown) => {
      // Another phone may have been faster: its user sees what has become of the expense.
      const found = await services.expenseService.getExpense(id);
      if (found) this.current.revise(id, () => found);
      throw error;
    });
    this.current.revise(id, (expense) => ({
      ...expense,
      approval: { ...expense.approval, status },
    }));
  }

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseWorkflowService;
  }
}
