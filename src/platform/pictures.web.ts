import { PixelRatio, type ImageSourcePropType } from 'react-native';

/**
 * Bundled images come in three resolutions, but the web bundler links only 1x, so pick the right
 * one.
 */
export function atScreenResolution(picture: ImageSourcePropType): ImageSourcePropType {
  if (typeof picture !== 'object' || !('uri' in picture)) return picture;
  const ratio = Math.min(3, Math.ceil(PixelRatio.get()));
  if (ratio === 1 || !picture.uri?.startsWith('/assets/')) return picture;
  return { ...picture, uri: picture.uri.replace(/\.png$/, `@${ratio}x.png`) };
}
