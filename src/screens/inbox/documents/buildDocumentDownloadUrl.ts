import { CONFIG } from '#/config';
import type { RequestDocument } from '#/contracts/records/expenses';

export const buildDocumentDownloadUrl = (path: string) => CONFIG.API_URL + path;

/** Where viewers find the document, and whether it's one of pages. */
export const pageOf = ({ downloadUrl, url, contentType }: RequestDocument) => ({
  uri: buildDocumentDownloadUrl(downloadUrl || url),
  isPdf: !/^image\//i.test(contentType),
});
