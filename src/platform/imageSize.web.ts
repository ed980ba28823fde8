import { Image } from 'react-native';

import type { Size } from '#/common/imaging/quadrangle';

export function getImageSize(uri: string): Promise<Size> {
  return new Promise((resolve, reject) =>
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject),
  );
}
