import type { ReactNode } from 'react';

export interface TopLayerProps {
  /** Whether there is anything to see in it. */
  isInUse: boolean;
  children: ReactNode;
}

/** Keeps notices above all screens, for which most systems need nothing. */
export const TopLayer = ({ children }: TopLayerProps) => children;
