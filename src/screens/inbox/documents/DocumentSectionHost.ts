import type { RequestDocument } from '#/contracts/records/expenses';

/** What `DocumentSection` needs from the store of a request's screen. */
export interface DocumentSectionHost {
  documents?: readonly RequestDocument[];
  /** Whether the full-screen viewer is open. */
  isDocumentPreviewOpen: boolean;
  toggleDocument(isOpen: boolean): void;
}
