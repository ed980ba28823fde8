import type { Quadrangle } from '#/common/imaging/quadrangle';
import { reportError } from '#/platform/crashReporting';
import { scanImage } from '#/platform/documentImages';
import { DocumentType, type UploadDocument } from '#/services/http/FileClient';

/** A document that waits to be uploaded. The files that it names belong to the app. */
export interface PickedDocument extends UploadDocument {
  /** The corners of the sheet in the image of `uri`, where a crop by hand starts from. */
  quadrangle?: Quadrangle;
  /** The file that another app shared, of which this document is made. */
  sharedFile?: string;
}

/** Cuts the sheet of paper out of a picture. Pictures in which there is none stay as they are. */
export async function processDocument(document: PickedDocument): Promise<PickedDocument> {
  if (document.type !== DocumentType.Image || document.quadrangle) return document;
  try {
    return { ...document, ...(await scanImage(document.uri)) };
  } catch (error) {
    reportError(error);
    return document;
  }
}
