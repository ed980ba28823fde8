import type { RequestDocument } from '#/contracts/records/expenses';

/** What the screen of a request with documents offers their section. */
export interface DocumentSectionHost {
  documents?: readonly RequestDocument[];
  /** They fill the screen. */
  isDocumentPreviewOpen: boolean;
  toggleDocument(): void;
}
