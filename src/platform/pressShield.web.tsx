import type { SyntheticEvent } from 'react';

import type { PressShieldProps } from './pressShield';

/** In a browser, buttons are pressed by a click, also with the keyboard or a screen reader. */
export function PressShield({ isUp, children }: PressShieldProps) {
  const stop = (event: SyntheticEvent) => {
    if (isUp()) event.stopPropagation();
  };
  return (
    // The element takes no part in the layout.
    <div onTouchStartCapture={stop} onClickCapture={stop} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}
