import { Keyboard, View, type ViewProps } from 'react-native';

/** A tap beside the controls in it puts the keyboard away. */
export function DismissKeyboardView(props: ViewProps) {
  return (
    <View {...props} onStartShouldSetResponder={() => true} onResponderRelease={Keyboard.dismiss} />
  );
}
