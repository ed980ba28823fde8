import type { Quadrangle } from '#/common/imaging/quadrangle';

/**
 * Enough to read the small print of a whole page. Android shows and measures anything longer at half its
 * size, and would cut out half as sharp a document.
 */
export const LONGEST_SIDE = 2048;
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
