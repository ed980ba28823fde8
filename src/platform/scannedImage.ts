import type { Quadrangle } from '#/common/imaging/quadrangle';

/**
 * This is enough to read a full page of small print. Android displays and measures larger images at
 * half size, which would halve the resolution of the cropped document.
 */
export const LONGEST_SIDE = 2048;
export const JPEG_QUALITY = 0.82;
/** The longest side, in pixels, of the thumbnail used to detect the sheet of paper. */
export const SCAN_SIDE = 160;
/** The longest side, in pixels, of the thumbnail used to estimate the paper's lighting. */
export const PAPER_SIDE = 64;

export interface CroppedImage {
  /** The area between the corners, with its perspective corrected. */
  croppedUri: string;
  /** The cropped image with shadows removed. */
  processedUri: string;
}

export interface ScannedImage extends CroppedImage {
  quadrangle: Quadrangle;
}
