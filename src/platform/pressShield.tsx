import type { ReactNode } from 'react';
import { View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';

export interface PressShieldProps {
  /** Asked at each press, because several presses can arrive before the screen is drawn again. */
  isUp(): boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Keeps presses from its children and their overlays while it is up. */
export function PressShield({ isUp, style, children }: PressShieldProps) {
  const stop = (event: GestureResponderEvent) => {
    if (isUp()) event.stopPropagation();
  };
  // Some keys already count when they are touched, and Android's screen readers send only a click.
  const early = { onTouchStartCapture: stop, onClickCapture: stop };
  return (
    <View style={style} onStartShouldSetResponderCapture={isUp} {...early}>
      {children}
    </View>
  );
}
