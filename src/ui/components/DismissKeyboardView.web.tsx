import { View, type ViewProps } from 'react-native';

/** This is a plain view, because browsers dismiss the keyboard by themselves. */
export function DismissKeyboardView(props: ViewProps) {
  return <View {...props} />;
}
