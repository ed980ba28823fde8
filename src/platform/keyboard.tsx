import {
  KeyboardAvoidingView as NativeKeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
} from 'react-native-keyboard-controller';

export { KeyboardProvider } from 'react-native-keyboard-controller';

type Props = Pick<KeyboardAvoidingViewProps, 'style' | 'children'> & {
  /** A view that rises as it opens can't ask where it is: it must begin at the top of the screen. */
  isRising?: boolean;
};

/**
 * Leaves room for the keyboard, wherever on the screen the view is. React Native's own hears nothing of
 * a keyboard over an Android dialog, and takes the view for one that begins at the top: the keyboard
 * would lie over as much of its end as headers, or an iPhone's sheet, leave free above it.
 */
export function KeyboardAvoidingView({ isRising = false, ...props }: Props) {
  return <NativeKeyboardAvoidingView {...props} behavior="padding" automaticOffset={!isRising} />;
}
