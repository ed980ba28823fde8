import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** This is a no-op on phones, which have no mouse. */
export function useMouseDrag(_scrollView: RefObject<ScrollView | null>, _pageWidth: number) {}
