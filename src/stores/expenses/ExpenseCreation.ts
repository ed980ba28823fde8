import type { AccountStore } from '#/access/AccountStore';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import type { NewExpense } from '#/contracts/records/expenses';
import { reportError } from '#/platform/crashReporting';
import type { UploadDocument } from '#/services/http/FileClient';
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

  constructor(
    private readonly expenseStore: Pick<
      ExpenseStore,
      'expenses' | 'loadExpenses' | 'setCurrentExpense' | 'translation'
    >,
    private readonly accountStore: Pick<AccountStore, 'account' | 'accountServices'>,
    private readonly userStore: Pick<UserStore, 'user'>,
    private readonly navigationStore: Pick<
      NavigationStore,
      'goBack' | 'openExpense' | 'openExpenseExtraction' | 'whenScreenIsLeft'
    >,
  ) {}

  async create(
    files: UploadDocument[],
    paymentType: ExpensePaymentType,
    details: Details,
  ): Promise<void> {
    let isFormLeft = false;
    const stopWatching = this.navigationStore.whenScreenIsLeft(() => (isFormLeft = true));
    try {
      const { account } = this.accountStore;
      const title = details.title ?? `*${this.expenseStore.translation('expenses:newExpense')}`;
      const expenseId = await this.send(files, { ...details, title, paymentType });
      await this.expenseStore.loadExpenses().catch(reportError);
      const isLeft = isFormLeft || this.accountStore.account?.id !== account?.id;
      if (!isLeft) this.leaveForm(expenseId, paymentType);
    } finally {
      stopWatching();
    }
  }

  forget() {
    this.unfinished = undefined;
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

  private leaveForm(expenseId: string, paymentType: ExpensePaymentType) {
    const expense = this.expenseStore.expenses?.find(({ id }) => id === expenseId);
    if (!expense) return this.navigationStore.goBack();
    this.expenseStore.setCurrentExpense(expense);
    if (paymentType === ExpensePaymentType.Mileage || paymentType === ExpensePaymentType.PerDiem) {
      this.navigationStore.goBack();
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
