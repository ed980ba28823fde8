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
  // Android's screen readers send a click instead of touches.
  const onClickCapture = (event: GestureResponderEvent) => {
    if (isUp()) event.stopPropagation();
  };
  return (
    <View style={style} onStartShouldSetResponderCapture={isUp} {...{ onClickCapture }}>
      {children}
    </View>
  );
}
