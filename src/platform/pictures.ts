import type { ImageSourcePropType } from 'react-native';

/** Returns the image source unchanged, because phones choose the right resolution themselves. */
export const atScreenResolution = (picture: ImageSourcePropType) => picture;
