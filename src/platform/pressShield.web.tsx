import type { MouseEvent } from 'react';

import type { PressShieldProps } from './pressShield';

/** In a browser, every press ends in a click. The element takes no part in the layout. */
export function PressShield({ isUp, children }: PressShieldProps) {
  const stop = (event: MouseEvent) => {
    if (isUp()) event.stopPropagation();
  };
  return (
    <div onClickCapture={stop} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}
