import { Dimensions } from 'react-native';

import { sliderWidth } from '#/screens/cards/cardGeometry';

const WIDTH = 312;
const HEIGHT = 204;
/** The height taken by the header, the texts and the keypad. */
const OTHERS_HEIGHT = 570;

/** Shrinks the picture when the window is too short to fit the keypad as well. */
export function measurePicture(windowHeight: number) {
  const width = 0.8 * sliderWidth;
  const height = (width * HEIGHT) / WIDTH;
  const room = Math.max(0, windowHeight - OTHERS_HEIGHT);
  return room > height ? { width, height } : { width: (room * WIDTH) / HEIGHT, height: room };
}

export const pictureSize = measurePicture(Dimensions.get('window').height);
