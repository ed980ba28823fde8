import type { ImageProps } from 'react-native';
import { Image } from 'react-native';

import { atScreenResolution } from '#/platform/pictures';

export interface PictureProps extends Omit<ImageProps, 'alt' | 'src' | 'srcSet' | 'aria-label'> {
  source: NonNullable<ImageProps['source']>;
  /** What the picture tells; empty where a text beside it says the same, or it only decorates. */
  label: string;
}

/** One of the app's pictures, or one from the network, as sharp as the screen allows. */
export function Picture({ source, label, ...props }: PictureProps) {
  // Phones read `alt`, and would stop at a picture whose name is empty; browsers read the other.
  const name = label ? { alt: label, 'aria-label': label } : undefined;
  return <Image {...props} {...name} source={atScreenResolution(source)} />;
}
