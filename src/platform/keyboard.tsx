import {
  KeyboardAvoidingView as NativeKeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
} from 'react-native-keyboard-controller';

export { KeyboardProvider } from 'react-native-keyboard-controller';

type Props = Pick<KeyboardAvoidingViewProps, 'style' | 'children'> & {
  /**
   * Set this for a view that slides in and so can't measure its position. The view is then assumed
   * to start at the top of the screen.
   */
  isRising?: boolean;
};

/**
 * Makes room for the keyboard wherever the view is on screen. React Native's own component gets no
 * keyboard events inside an Android dialog, and assumes that the view starts at the top of the
 * screen, so under a header or in an iOS sheet the keyboard would cover the bottom of the view.
 */
export function KeyboardAvoidingView({ isRising = false, ...props }: Props) {
  return <NativeKeyboardAvoidingView {...props} behavior="padding" automaticOffset={!isRising} />;
}
