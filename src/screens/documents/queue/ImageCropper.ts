import { reportError } from '#/platform/crashReporting';
import { deleteTemporaryFile } from '#/platform/temporaryFiles';

import type { PickedDocument } from './PickedDocument';

/** Clears away the files of documents that are no longer needed. */
export class ImageCropper {
  documents: PickedDocument[] = [];

  setDocuments(documents: PickedDocument[]) {
    this.documents = [...documents];
  }

  /** A file that stays behind is no reason to stop: the system empties the folder in time. */
  async deleteTempImages(): Promise<void> {
    const files = this.documents.flatMap(({ uri, croppedUri, processedUri }) => [
      uri,
      croppedUri,
      processedUri,
    ]);
    await Promise.all(files.map((file) => file && deleteTemporaryFile(file).catch(reportError)));
  }
}
