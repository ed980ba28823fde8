import type { ImageSourcePropType } from 'react-native';

/** The picture in the resolution of the screen: phones find it by themselves. */
export const atScreenResolution = (picture: ImageSourcePropType) => picture;
