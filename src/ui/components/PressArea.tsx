import { Pressable, type PressableProps } from 'react-native';

/** A short cut for fingers around other controls, which offer the same to everybody. */
export function PressArea(props: Omit<PressableProps, 'accessible' | 'tabIndex'>) {
  return <Pressable accessible={false} tabIndex={-1} {...props} />;
}
