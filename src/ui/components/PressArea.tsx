import { Pressable, type PressableProps } from 'react-native';

/**
 * A larger tap area that screen readers and keyboards skip. Offer any action it has through an
 * accessible control as well.
 */
export function PressArea(props: Omit<PressableProps, 'accessible' | 'tabIndex'>) {
  return <Pressable accessible={false} tabIndex={-1} {...props} />;
}
