import Svg, { Path } from 'react-native-svg';

const COUNT = 60;
const WIDTH = 2;
const HEIGHT = 32;
const STEP = WIDTH + 5;

/** Diagonal stripes, drawn oversized for the parent to clip. */
export function Stripes({ color }: { color: string }) {
  return (
    <Svg width={COUNT * STEP} height={HEIGHT} aria-hidden>
      <Path d={PATH} stroke={color} strokeWidth={WIDTH} />
    </Svg>
  );
}

const PATH = Array.from(
  { length: COUNT },
  (_, index) => `M${index * STEP - HEIGHT} ${HEIGHT}l${HEIGHT}-${HEIGHT}`,
).join('');
