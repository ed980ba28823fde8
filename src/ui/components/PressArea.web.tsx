import { Pressable, type GestureResponderEvent, type PressableProps } from 'react-native';

/**
 * In a browser, a click in a text field bubbles up to the area around it. The field keeps that click,
 * as it does on a phone. The focus tells whose click it is, because selecting text with the mouse can
 * end outside the field.
 */
export function PressArea({ onPress, ...props }: Omit<PressableProps, 'accessible' | 'tabIndex'>) {
  const press = (event: GestureResponderEvent) => {
    const area = event.currentTarget as unknown as HTMLElement;
    if (!area.querySelector('input:focus, textarea:focus')) onPress?.(event);
  };
  return <Pressable accessible={false} tabIndex={-1} {...props} onPress={press} />;
}
