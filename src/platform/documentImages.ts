import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import { findDocument } from '#/common/imaging/findDocument';
import { fitted, type Quadrangle } from '#/common/imaging/quadrangle';

import { getLongestTexture, readPicture, straighten } from './imageShaders';
import {
  JPEG_QUALITY,
  LONGEST_SIDE,
  SCAN_SIDE,
  uploadSize,
  type CroppedImage,
  type ScannedImage,
} from './scannedImage';

/** Converts any image that the OS can decode into an upright JPEG, scaled down for uploading. */
export async function importImage(uri: string): Promise<string> {
  const context = ImageManipulator.manipulate(uri);
  const whole = await context.renderAsync();
  try {
    const wanted = uploadSize(whole);
    const isLong = Math.max(wanted.width, wanted.height) > LONGEST_SIDE;
    // Without a graphics chip that answers, the picture can't be cropped, but can still be sent.
    const longest = isLong ? await getLongestTexture().catch(() => Infinity) : Infinity;
    const { width, height } = fitted(wanted, longest);
    if (width < whole.width) context.resize({ width, height });
    const image = await context.renderAsync();
    const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: JPEG_QUALITY });
    image.release();
    return saved.uri;
  } finally {
    whole.release();
    context.release();
  }
}

/** Detects a sheet of paper and crops the image to it. Resolves to undefined if there is none. */
export async function scanImage(uri: string): Promise<ScannedImage | undefined> {
  const quadrangle = findDocument(await readPicture(uri, SCAN_SIDE));
  return quadrangle && { ...(await cropImage(uri, quadrangle)), quadrangle };
}

export function cropImage(uri: string, quadrangle: Quadrangle): Promise<CroppedImage> {
  return straighten(uri, quadrangle);
}

/** Rotates the image 90° counter-clockwise and resolves to the URI of a new file. */
export async function rotateImage(uri: string): Promise<string> {
  const context = ImageManipulator.manipulate(uri).rotate(-90);
  const image = await context.renderAsync();
  const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.92 });
  image.release();
  context.release();
  return saved.uri;
}
