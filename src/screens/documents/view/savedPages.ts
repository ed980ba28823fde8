import type { ExpenseDocument } from '#/contracts/records/expenses';

import type { DocumentPage } from './DocumentPages';

export const savedPages = (documents: ExpenseDocument[]): DocumentPage[] =>
  documents.map(({ url, contentType }) => ({ uri: url, isPdf: contentType === 'application/pdf' }));
