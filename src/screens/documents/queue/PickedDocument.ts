import type { Quadrangle } from '#/common/imaging/quadrangle';
import { reportError } from '#/platform/crashReporting';
import { scanImage } from '#/platform/documentImages';
import { DocumentType, type UploadDocument } from '#/services/http/FileClient';

/** A document waiting to be uploaded. Its files belong to the app. */
export interface PickedDocument extends UploadDocument {
  /** The paper's corners in the image at `uri`. A manual crop starts from them. */
  quadrangle?: Quadrangle;
  /** The original file, if another app shared this document. */
  sharedFile?: string;
  /** The server has the document already, as it came by e-mail. It takes no changed version. */
  isOnServer?: boolean;
}

/** Detects the sheet of paper in an image and crops to it. Without one, the image is unchanged. */
export async function processDocument(document: PickedDocument): Promise<PickedDocument> {
  if (document.type !== DocumentType.Image || document.quadrangle) return document;
  try {
    return { ...document, ...(await scanImage(document.uri)) };
  } catch (error) {
    reportError(error);
    return document;
  }
}
