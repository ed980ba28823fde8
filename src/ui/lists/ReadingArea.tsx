import { useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

import { useTabStop } from './useTabStop';

interface Props extends ScrollViewProps {
  /** The accessibility label. */
  label: string;
}

/** A focusable ScrollView, which a keyboard can scroll even if it contains no controls. */
export function ReadingArea({ label, ...props }: Props) {
  const scrollView = useRef<ScrollView>(null);
  useTabStop(scrollView, label);
  return <ScrollView {...props} ref={scrollView} />;
}
