/*
 * Pins the exact text of the navigation ids, the error for a wrong number of cards, and the path
 * from a content type through the shared file type to the upload type. The ids are compared as
 * whole strings, so a changed prefix, part or order fails a row.
 */
import { DocumentType } from '#/services/http/FileClient';
import {
  getExpenseRequestNavigationIdByRequest,
  getFundRequestNavigationIdByRequest,
  getPurchaseOrderRequestNavigationId,
  getTriageEmailMessageNavigationId,
} from '#/stores/navigation/navigationIds';
import { documentTypeOf, ISharedFileType, sharedFileTypeOf } from '#/stores/navigation/sharedFiles';

const request = { id: 'request', accountId: 'account' };

it.each([
  [
    getFundRequestNavigationIdByRequest({ ...request, cardId: 'c' }),
    'fund-request:account:c:request',
  ],
  [
    getFundRequestNavigationIdByRequest({ ...request, linkedCardId: 'l' }),
    'fund-request:account:l:request',
  ],
  [
    getExpenseRequestNavigationIdByRequest({ ...request, expense: { id: 'e' } }),
    'expense-request:account:e',
  ],
  [
    getPurchaseOrderRequestNavigationId({ ...request, purchaseOrder: { id: 'po' } }),
    'purchase-order-request:account:po',
  ],
  [getTriageEmailMessageNavigationId(request), 'triage-email:request'],
])('%s', (id, expected) => expect(id).toBe(expected));

// Covers both ways to break the rule: no card at all, and a `cardId` together with a
// `linkedCardId`.
it.each([{}, { cardId: 'c', linkedCardId: 'l' }])('needs exactly one card, not %p', (cards) => {
  expect(() => getFundRequestNavigationIdByRequest({ ...request, ...cards })).toThrow(
    'Exactly one card Id is required',
  );
});

// The `x-PDF` row shows that the match ignores case and finds "pdf" anywhere in the type.
it.each([
  ['application/pdf', ISharedFileType.PDF, DocumentType.PDF],
  ['application/x-PDF', ISharedFileType.PDF, DocumentType.PDF],
  ['image/png', ISharedFileType.Image, DocumentType.Image],
])('takes %s for the right kind of file and of upload', (contentType, type, documentType) => {
  expect(sharedFileTypeOf(contentType)).toBe(type);
  expect(documentTypeOf(type)).toBe(documentType);
});
