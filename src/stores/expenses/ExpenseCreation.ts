import type { AccountStore } from '#/access/AccountStore';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import type { ExpenseRecord, NewExpense } from '#/contracts/records/expenses';
import { reportError } from '#/platform/crashReporting';
import type { ExpensesService } from '#/services/expenses/ExpensesService';
import type { UploadDocument } from '#/services/http/FileClient';
import { isMadeSince, OneTimeCalls } from '#/services/http/OneTimeCalls';
import type { DocumentUploads } from '#/stores/expenses/DocumentUploads';
import { PageSize } from '#/stores/expenses/ExpensePages';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { UserStore } from '#/stores/users/UserStore';

interface UnfinishedExpense {
  expenseId: string;
  accountId?: string;
  paymentType: ExpensePaymentType;
  files: UploadDocument[];
}

type Details = Pick<NewExpense, 'mileage' | 'perDiem' | 'purchaseOrderId'> & { title?: string };

/** Makes one expense of some documents, however many attempts it takes, and leads on from its form. */
export class ExpenseCreation {
  /** Its documents didn't get through. */
  private unfinished?: UnfinishedExpense;
  private readonly created = new Set<string>();
  private readonly creating = new OneTimeCalls<string>();

  constructor(
    private readonly expenseStore: Pick<
      ExpenseStore,
      'expenses' | 'loadExpenses' | 'setCurrentExpense' | 'translation'
    >,
    private readonly accountStore: Pick<AccountStore, 'account' | 'accountServices'>,
    private readonly userStore: Pick<UserStore, 'user'>,
    private readonly navigationStore: Pick<
      NavigationStore,
      'closeScreen' | 'openExpense' | 'openExpenseExtraction' | 'screenInFront'
    >,
    private readonly uploads: DocumentUploads,
  ) {}

  async create(
    files: UploadDocument[],
    paymentType: ExpensePaymentType,
    details: Details,
  ): Promise<void> {
    const form = this.navigationStore.screenInFront;
    const { account } = this.accountStore;
    const title = details.title ?? `*${this.expenseStore.translation('expenses:newExpense')}`;
    const expenseId = await this.send(files, { ...details, title, paymentType });
    await this.expenseStore.loadExpenses().catch(reportError);
    // A payment to confirm may have come in front of the form: it stays there.
    const isInFront = this.navigationStore.screenInFront === form;
    const isCurrent = this.accountStore.account?.id === account?.id;
    const expense = this.expenseStore.expenses?.find(({ id }) => id === expenseId);
    if (expense && isInFront && isCurrent) this.open(expense, paymentType);
    else this.navigationStore.closeScreen(form);
  }

  forget() {
    this.unfinished = undefined;
    this.created.clear();
    this.creating.forget();
  }

  /** Answers the expense's id. */
  private async send(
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

  private open(expense: ExpenseRecord, paymentType: ExpensePaymentType) {
    this.expenseStore.setCurrentExpense(expense);
    if (paymentType === ExpensePaymentType.Mileage || paymentType === ExpensePaymentType.PerDiem) {
      this.navigationStore.openExpense({ forcePickDocument: false });
    } else {
      this.navigationStore.openExpenseExtraction(paymentType);
    }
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
