/*
 * Renders one line of text and corrects its font size in a layout effect, before the browser
 * paints, whenever the window width or the content changes.
 */
import { useLayoutEffect, useRef } from 'react';
import { useWindowDimensions, type Text as NativeText } from 'react-native';

import { Text, type TextProps } from '#/ui/components/Text';

/** Browsers don't support `adjustsFontSizeToFit`, so this measures the text and scales the font. */
export function FittingText(props: TextProps) {
  const line = useRef<NativeText>(null);
  const { width } = useWindowDimensions();
  useLayoutEffect(() => {
    if (line.current instanceof HTMLElement) fit(line.current);
  }, [width, props.children]);

  return <Text {...props} ref={line} numberOfLines={1} />;
}

function fit(line: HTMLElement) {
  // Measuring must start from the unscaled size, or text that shrank once could never grow back.
  line.style.fontSize = '';
  const { clientWidth, scrollWidth } = line;
  if (scrollWidth <= clientWidth) return;
  const size = parseFloat(getComputedStyle(line).fontSize);
  // At 20px, a 300px text in a 200px line gets floor(20 × 200 / 300) = 13px.
  line.style.fontSize = `${Math.floor((size * clientWidth) / scrollWidth)}px`;
}
