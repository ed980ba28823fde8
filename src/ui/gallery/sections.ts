import { componentSections } from '#/ui/gallery/componentSections';
import { controlSections } from '#/ui/gallery/controlSections';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { pictureSections } from '#/ui/gallery/pictureSections';
import { themeSections } from '#/ui/gallery/themeSections';

export const sections: GallerySection[] = [
  ...themeSections,
  ...componentSections,
  ...controlSections,
  ...pictureSections,
];
