import type { ReactNode } from 'react';
import { Pressable, StyleSheet, type PressableProps } from 'react-native';

import { pressedState } from '#/ui/accessibility';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';

type Props = Omit<PressableProps, 'children'> & {
  /** Whether it stands for a choice that is made; absent where a press only acts. */
  isSelected?: boolean;
} & ({ 'aria-label': string; children?: ReactNode } | { children: NonNullable<ReactNode> });

/** A view that is a button: it has a name, and a finger can hit it. */
export function Touchable({ isSelected, style, ...props }: Props) {
  return (
    <Pressable
      role="button"
      {...pressedState(isSelected, props.disabled ?? undefined)}
      {...props}
      style={(state) => [styles.target, typeof style === 'function' ? style(state) : style]}
    />
  );
}

const styles = StyleSheet.create({ target: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE } });
