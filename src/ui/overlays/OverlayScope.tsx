import { createContext, use, type PropsWithChildren } from 'react';

const OverlaysShown = createContext(true);

/**
 * Overlays are drawn above the whole app, so hiding a screen doesn't hide its overlays. This hides
 * those of its children while `isShown` is false; the ones that are still open come back afterwards.
 */
export function OverlayScope({ isShown, children }: PropsWithChildren<{ isShown: boolean }>) {
  const areOuterShown = useOverlaysShown();
  return <OverlaysShown value={areOuterShown && isShown}>{children}</OverlaysShown>;
}

export const useOverlaysShown = () => use(OverlaysShown);
