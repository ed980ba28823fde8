import type { ReactNode } from 'react';
import { Pressable, StyleSheet, type PressableProps } from 'react-native';

import { pressedState } from '#/ui/accessibility';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';

type Props = Omit<PressableProps, 'children'> & {
  /** The selected state of a toggle button. Leave it undefined for a plain button. */
  isSelected?: boolean;
} & ({ 'aria-label': string; children?: ReactNode } | { children: NonNullable<ReactNode> });

/** A `Pressable` with the button role, a required accessible name and the minimum touch size. */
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
