import { StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { ErrorText } from '#/ui/components/ErrorText';

/** What is wrong with the field above. Keeps its line free, so that nothing jumps. */
export function OnboardError({ children }: { children?: string }) {
  return <ErrorText style={[OnboardStyles.error, styles.line]}>{children}</ErrorText>;
}

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', marginHorizontal: 20, marginTop: 6, marginBottom: 14 },
});
