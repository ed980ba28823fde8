import type { Quadrangle } from '#/common/imaging/quadrangle';

/** Enough to read the small print of a whole page, and a tenth of what a phone's camera delivers. */
export const LONGEST_SIDE = 2400;
export const JPEG_QUALITY = 0.82;
/** Of the small copy in which the sheet of paper is looked for. */
export const SCAN_SIDE = 160;
/** Of the small copy that tells how brightly the paper is lit. */
export const PAPER_SIDE = 64;

export interface CroppedImage {
  /** What lies between the corners, straightened. */
  croppedUri: string;
  /** The same with shadows taken off the paper. */
  processedUri: string;
}

export interface ScannedImage extends CroppedImage {
  quadrangle: Quadrangle;
}
