import { StyleSheet, View } from 'react-native';

import { KeyboardAvoidingView } from '#/platform/keyboard';
import {
  OnboardScreenHeader,
  type OnboardScreenHeaderProps,
} from '#/screens/auth/onboarding/OnboardScreenHeader';

interface Props extends OnboardScreenHeaderProps {
  /** The content starts right under the header. */
  noViewMarginTop?: boolean;
}

/** The shared layout of the sign-in and profile screens. */
export function OnboardScreenBase({ noViewMarginTop = false, children, ...header }: Props) {
  return (
    <OnboardScreenHeader {...header}>
      <KeyboardAvoidingView style={styles.page}>
        {!noViewMarginTop && <View style={styles.gap} />}
        <View style={styles.content}>{children}</View>
        <View style={styles.rest} />
      </KeyboardAvoidingView>
    </OnboardScreenHeader>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  // This gap shrinks for the keyboard once the free space below the content is used up.
  gap: { height: 140, minHeight: 16, flexShrink: 1 },
  content: { alignItems: 'center', justifyContent: 'center' },
  rest: { flexGrow: 1 },
});
