import { Dimensions } from 'react-native';

import { sliderWidth } from '#/screens/cards/cardGeometry';

const WIDTH = 312;
const HEIGHT = 204;
/** What the header, the texts and the keypad take. */
const OTHERS_HEIGHT = 570;

/** The picture gives way where a window is too low for the keypad. */
export function measurePicture(windowHeight: number) {
  const width = 0.8 * sliderWidth;
  const height = (width * HEIGHT) / WIDTH;
  const room = Math.max(0, windowHeight - OTHERS_HEIGHT);
  return room > height ? { width, height } : { width: (room * WIDTH) / HEIGHT, height: room };
}

export const pictureSize = measurePicture(Dimensions.get('window').height);
