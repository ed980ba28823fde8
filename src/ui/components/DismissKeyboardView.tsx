import { Keyboard, View, type ViewProps } from 'react-native';

/** Dismisses the keyboard on any tap that no child handles. */
export function DismissKeyboardView(props: ViewProps) {
  return (
    <View {...props} onStartShouldSetResponder={() => true} onResponderRelease={Keyboard.dismiss} />
  );
}
