import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseRequestRecord } from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus as Status } from '#/contracts/requests/expenseApprovals';
import { OneTimeCalls } from '#/services/http/OneTimeCalls';

/** Hands the user's expenses in, and takes them back. */
export class ExpenseSubmissions {
  private readonly sending = new OneTimeCalls<ExpenseRequestRecord>();
  private readonly recalling = new OneTimeCalls<ExpenseRequestRecord>();

  constructor(private readonly accountStore: Pick<AccountStore, 'accountServices'>) {}

  async send(expenseId: string): Promise<ExpenseRequestRecord | undefined> {
    const service = this.accountStore.accountServices?.expenseWorkflowService;
    return (
      service &&
      this.sending.send(
        expenseId,
        () => service.sendForApproval(expenseId),
        () => this.find(expenseId, [Status.Pending, Status.Approved]),
      )
    );
  }

  async recall(expenseId: string): Promise<ExpenseRequestRecord | undefined> {
    const service = this.accountStore.accountServices?.expenseWorkflowService;
    return (
      service &&
      this.recalling.send(
        expenseId,
        () => service.recall(expenseId),
        () => this.find(expenseId, [Status.Draft]),
      )
    );
  }

  forget() {
    this.sending.forget();
    this.recalling.forget();
  }

  private async find(expenseId: string, statuses: Status[]) {
    const service = this.accountStore.accountServices?.expenseService;
    const request = await service?.getExpenseRequest(expenseId);
    return request && statuses.includes(request.status) ? request : undefined;
  }
}
