import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Phones find their way through a list by themselves. */
export function useTabStop(_scrollView: RefObject<ScrollView | null>, _label?: string) {}
