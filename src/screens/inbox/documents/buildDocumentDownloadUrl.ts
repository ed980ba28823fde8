import { CONFIG } from '#/config';
import type { RequestDocument } from '#/contracts/records/expenses';

export const buildDocumentDownloadUrl = (path: string) => CONFIG.API_URL + path;

/** Returns the document's URL for the viewers. Anything but an image is treated as a PDF. */
export const pageOf = ({ downloadUrl, url, contentType }: RequestDocument) => ({
  uri: buildDocumentDownloadUrl(downloadUrl || url),
  isPdf: !/^image\//i.test(contentType),
});
