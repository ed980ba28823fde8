import { useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

import { useTabStop } from './useTabStop';

interface Props extends ScrollViewProps {
  /** What there is to read. */
  label: string;
}

/** Scrolls what may hold no control through which a keyboard would reach it. */
export function ReadingArea({ label, ...props }: Props) {
  const scrollView = useRef<ScrollView>(null);
  useTabStop(scrollView, label);
  return <ScrollView {...props} ref={scrollView} />;
}
