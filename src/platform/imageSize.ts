import { Image } from 'react-native';

import type { Size } from '#/common/imaging/quadrangle';

/** Rejects if the URI is not an image. */
export function getImageSize(uri: string): Promise<Size> {
  return Image.getSize(uri);
}
