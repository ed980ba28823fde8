import type { ImageProps } from 'react-native';
import { Image } from 'react-native';

import { atScreenResolution } from '#/platform/pictures';

export interface PictureProps extends Omit<ImageProps, 'alt' | 'src' | 'srcSet' | 'aria-label'> {
  source: NonNullable<ImageProps['source']>;
  /** The alt text. Pass an empty string if the image is decorative or nearby text says the same. */
  label: string;
}

/** Shows a bundled or remote image. Bundled images use the best resolution for the screen. */
export function Picture({ source, label, ...props }: PictureProps) {
  // Phones read `alt` and browsers read `aria-label`. Both are omitted for an empty label, because
  // a phone's screen reader would still stop at the image.
  const name = label ? { alt: label, 'aria-label': label } : undefined;
  return <Image {...props} {...name} source={atScreenResolution(source)} />;
}
