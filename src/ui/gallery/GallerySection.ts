/*
 * Pairs a title with the function the gallery mounts as a component.
 */
import type { ReactNode } from 'react';

export interface GallerySection {
  title: string;
  render: () => ReactNode;
}
