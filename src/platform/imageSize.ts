import { Image } from 'react-native';

import type { Size } from '#/common/imaging/quadrangle';

/** Fails for what is no picture. */
export function getImageSize(uri: string): Promise<Size> {
  return Image.getSize(uri);
}
