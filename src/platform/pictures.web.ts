import { PixelRatio, type ImageSourcePropType } from 'react-native';

/** The app's own pictures lie there in three resolutions, of which the bundler names the smallest. */
export function atScreenResolution(picture: ImageSourcePropType): ImageSourcePropType {
  if (typeof picture !== 'object' || !('uri' in picture)) return picture;
  const ratio = Math.min(3, Math.ceil(PixelRatio.get()));
  if (ratio === 1 || !picture.uri?.startsWith('/assets/')) return picture;
  return { ...picture, uri: picture.uri.replace(/\.png$/, `@${ratio}x.png`) };
}
