import type { ExpenseDocument } from '#/contracts/records/expenses';
import type { ExpensesService } from '#/services/expenses/ExpensesService';
import { fileOf, type UploadDocument } from '#/services/http/FileClient';
import { EarlierGotThrough, sendOnce, type Trace } from '#/services/http/sendOnce';

type Service = Pick<ExpensesService, 'getDocuments' | 'isMadeOf' | 'uploadDocuments'>;

/**
 * Attaches files to an expense, each of them once, however many attempts it takes. Answers the
 * documents made of them. `present` are those that the expense has already, where they are known.
 */
export async function attachDocuments(
  service: Service,
  expenseId: string,
  files: UploadDocument[],
  present?: ExpenseDocument[],
): Promise<ExpenseDocument[]> {
  try {
    return await sendOnce.do<ExpenseDocument[], Set<string>>({
      subject: `documents of ${expenseId}`,
      content: files.map(fileOf),
      before: async () => {
        const documents = present ?? (await service.getDocuments(expenseId));
        return new Set(documents.map(({ id }) => id));
      },
      send: (attempt) => service.uploadDocuments(attempt, expenseId, files),
      trace: async (before) => {
        const documents = await service.getDocuments(expenseId);
        const added = documents.filter(({ id }) => !before.has(id));
        return findMadeOf(service, files, added);
      },
    });
  } catch (error) {
    if (!(error instanceof EarlierGotThrough)) throw error;
    const { result, content } = error as EarlierGotThrough<ExpenseDocument[], string[]>;
    const others = files.filter((file) => !content.includes(fileOf(file)));
    return others.length
      ? [...result, ...(await attachDocuments(service, expenseId, others))]
      : result;
  }
}

/** Others attach documents too: only the content tells which are made of these files. */
async function findMadeOf(
  service: Service,
  files: UploadDocument[],
  added: ExpenseDocument[],
): Promise<Trace<ExpenseDocument[]>> {
  const found: ExpenseDocument[] = [];
  for (const file of files) {
    const remaining = added.filter((document) => !found.includes(document));
    const areMade = await Promise.all(remaining.map((it) => service.isMadeOf(it, file)));
    const document = remaining[areMade.indexOf(true)];
    // The platform may keep another form of a file than was sent.
    if (!document) return added.length ? 'unclear' : 'none';
    found.push(document);
  }
  return { result: found };
}
