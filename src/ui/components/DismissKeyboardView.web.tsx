import { View, type ViewProps } from 'react-native';

/** Browsers put the keyboard away by themselves. */
export function DismissKeyboardView(props: ViewProps) {
  return <View {...props} />;
}
