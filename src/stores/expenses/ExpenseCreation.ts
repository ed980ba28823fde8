import type { AccountStore } from '#/access/AccountStore';
import { ExpenseStatus, type ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { NewExpense } from '#/contracts/records/expenses';
import type { UploadDocument } from '#/services/http/FileClient';
import type { UserStore } from '#/stores/users/UserStore';

interface UnfinishedExpense {
  expenseId: string;
  accountId?: string;
  paymentType: ExpensePaymentType;
  files: UploadDocument[];
}

/** Makes one expense of some documents, however many attempts it takes to send them. */
export class ExpenseCreation {
  /** Its documents didn't get through. */
  private unfinished?: UnfinishedExpense;

  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'accountServices'>,
    private readonly userStore: Pick<UserStore, 'user'>,
  ) {}

  /** Answers the expense's id. */
  async create(
    files: UploadDocument[],
    expense: Omit<NewExpense, 'status' | 'owner' | 'ownerName'>,
  ): Promise<string> {
    const { user } = this.userStore;
    const service = this.accountStore.accountServices?.expenseService;
    if (!user || !service) throw new Error('Nobody is there to create an expense for');
    const { paymentType } = expense;
    const accountId = this.accountStore.account?.id;
    const expenseId =
      this.findUnfinished(files, paymentType) ??
      (await service.createExpense({
        ...expense,
        status: ExpenseStatus.Draft,
        owner: user.id,
        ownerName: user.name,
      }));
    if (files.length) {
      this.unfinished = { expenseId, accountId, paymentType, files };
      await service.uploadDocuments(expenseId, files);
      this.unfinished = undefined;
    }
    return expenseId;
  }

  forget() {
    this.unfinished = undefined;
  }

  private findUnfinished(files: UploadDocument[], paymentType: ExpensePaymentType) {
    const { unfinished } = this;
    const isSame =
      unfinished?.paymentType === paymentType &&
      unfinished.accountId === this.accountStore.account?.id &&
      unfinished.files.some(({ uri }) => files.some((file) => file.uri === uri));
    return isSame ? unfinished.expenseId : undefined;
  }
}
