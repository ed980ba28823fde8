import { componentSections } from '#/ui/gallery/componentSections';
import { controlSections } from '#/ui/gallery/controlSections';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { pictureSections } from '#/ui/gallery/pictureSections';
import { rowSections } from '#/ui/gallery/rowSections';
import { themeSections } from '#/ui/gallery/themeSections';

export const sections: GallerySection[] = [
  ...themeSections,
  ...componentSections,
  ...rowSections,
  ...controlSections,
  ...pictureSections,
];
