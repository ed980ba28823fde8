import { useEffect, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  isSending: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The fields of a form. They are locked while it is sent, so they always show what is saved. */
export function FormFields({ isSending, style, children }: Props) {
  useEffect(() => {
    if (isSending) Keyboard.dismiss();
  }, [isSending]);
  return <View style={[style, isSending && styles.locked]}>{children}</View>;
}

const styles = StyleSheet.create({ locked: { opacity: 0.5, pointerEvents: 'none' } });
