import type { AccountStore } from '#/access/AccountStore';
import { ExpenseStatus, type ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { NewExpense } from '#/contracts/records/expenses';
import type { ExpensesService } from '#/services/expenses/ExpensesService';
import type { UploadDocument } from '#/services/http/FileClient';
import { isMadeSince, OneTimeCalls } from '#/services/http/OneTimeCalls';
import type { DocumentUploads } from '#/stores/expenses/DocumentUploads';
import { PageSize } from '#/stores/expenses/ExpensePages';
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
  private readonly created = new Set<string>();
  private readonly creating = new OneTimeCalls<string>();

  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'accountServices'>,
    private readonly userStore: Pick<UserStore, 'user'>,
    private readonly uploads: DocumentUploads,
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
      (await this.createOnce(service, files, {
        ...expense,
        status: ExpenseStatus.Draft,
        owner: user.id,
        ownerName: user.name,
      }));
    if (files.length) {
      this.unfinished = { expenseId, accountId, paymentType, files };
      await this.uploads.send(service, expenseId, files);
      this.unfinished = undefined;
    }
    return expenseId;
  }

  forget() {
    this.unfinished = undefined;
    this.created.clear();
    this.creating.forget();
  }

  private async createOnce(service: ExpensesService, files: UploadDocument[], expense: NewExpense) {
    const sentAt = Date.now();
    const id = await this.creating.send(
      JSON.stringify([this.accountStore.account?.id, expense, files.map(({ uri }) => uri)]),
      () => service.createExpense(expense),
      () => this.findNew(service, expense, sentAt),
    );
    this.created.add(id);
    return id;
  }

  /** Of several alike, those that are known from earlier answers are others. */
  private async findNew(
    service: ExpensesService,
    { title, paymentType }: NewExpense,
    sentAt: number,
  ) {
    const { items } = await service.getExpenses({ page: 1, pageSize: PageSize });
    const found = items.find(
      (expense) =>
        expense.title === title &&
        expense.paymentType === paymentType &&
        isMadeSince(sentAt, expense) &&
        !this.created.has(expense.id),
    );
    return found?.id;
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
