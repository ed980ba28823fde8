import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** This is a no-op on phones, where scroll views need no tab stop. */
export function useTabStop(_scrollView: RefObject<ScrollView | null>, _label?: string) {}
