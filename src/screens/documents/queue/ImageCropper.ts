import { reportError } from '#/platform/crashReporting';
import { deleteTemporaryFile } from '#/platform/temporaryFiles';

import type { PickedDocument } from './PickedDocument';

/** Deletes the temporary files of documents that are no longer needed. */
export class ImageCropper {
  documents: PickedDocument[] = [];

  setDocuments(documents: PickedDocument[]) {
    this.documents = [...documents];
  }

  /** A failed deletion is only reported, because the OS clears the temporary folder eventually. */
  async deleteTempImages(): Promise<void> {
    const files = this.documents.flatMap(({ uri, croppedUri, processedUri }) => [
      uri,
      croppedUri,
      processedUri,
    ]);
    await Promise.all(files.map((file) => file && deleteTemporaryFile(file).catch(reportError)));
  }
}
