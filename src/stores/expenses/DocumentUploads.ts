import { FileType } from '#/contracts/exports/fileType';
import type { ExpenseDocument } from '#/contracts/records/expenses';
import type { ExpensesService } from '#/services/expenses/ExpensesService';
import type { UploadDocument } from '#/services/http/FileClient';
import { OneTimeCalls } from '#/services/http/OneTimeCalls';

/** Attaches files to expenses, each of them once, however many attempts it takes. */
export class DocumentUploads {
  private readonly sending = new OneTimeCalls<ExpenseDocument[]>();

  /** Answers the new documents. `present` are those that the expense already has. */
  send(
    service: Pick<ExpensesService, 'getDocuments' | 'uploadDocuments'>,
    expenseId: string,
    files: UploadDocument[],
    present: ExpenseDocument[] = [],
  ): Promise<ExpenseDocument[]> {
    const ids = new Set(present.map(({ id }) => id));
    const isNew = ({ id, documentType }: ExpenseDocument) =>
      !ids.has(id) && documentType !== FileType.MileageRouteMap;
    return this.sending.send(
      [expenseId, ...files.map(({ uri }) => uri)].join(' '),
      () => service.uploadDocuments(expenseId, files),
      async () => {
        const added = (await service.getDocuments(expenseId)).filter(isNew);
        return added.length >= files.length ? added : undefined;
      },
    );
  }

  forget() {
    this.sending.forget();
  }
}
