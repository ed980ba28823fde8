import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseRecord, ExpenseRequestRecord } from '#/contracts/records/expenses';
import type { BulkApproval } from '#/contracts/records/requests';
import type { AccountServices } from '#/services/AccountServices';
import type { CurrentExpense } from '#/stores/expenses/CurrentExpense';

/** What owners and approvers do about the approval of an expense, in any of the user's accounts. */
export class ExpenseApproval {
  constructor(
    private readonly current: CurrentExpense,
    private readonly accountStore: Pick<AccountStore, 'accountServices' | 'getAccountServices'>,
  ) {}

  /** With all that its user sees in it: a change that is refused meanwhile keeps it back. */
  async send({ id }: ExpenseRecord, accountId?: string): Promise<void> {
    const { accountServices, getAccountServices } = this.accountStore;
    const services = accountId ? getAccountServices(accountId) : accountServices;
    await this.current.whenSaved(id);
    await this.change(id, services, (workflow) => workflow.sendForApproval(id));
  }

  recall({ id }: ExpenseRecord): Promise<void> {
    return this.change(id, this.accountStore.accountServices, (workflow) => workflow.recall(id));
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

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).expenseWorkflowService;
  }

  /** After a failure it shows as the platform has it: another phone may have been faster. */
  private async change(
    expenseId: string,
    services: AccountServices | undefined,
    send: (workflow: AccountServices['expenseWorkflowService']) => Promise<ExpenseRequestRecord>,
  ) {
    if (!services) return;
    try {
      const { status } = await send(services.expenseWorkflowService);
      this.current.revise(expenseId, (expense) => ({
        ...expense,
        approval: { ...expense.approval, status },
      }));
    } catch (error) {
      const found = await services.expenseService.getExpense(expenseId);
      if (found) this.current.revise(expenseId, () => found);
      throw error;
    }
  }
}
