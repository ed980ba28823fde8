import { StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { ErrorText } from '#/ui/components/ErrorText';

/** Shows the error of the field above. It keeps its height when empty, to avoid layout shifts. */
export function OnboardError({ children }: { children?: string }) {
  return <ErrorText style={[OnboardStyles.error, styles.line]}>{children}</ErrorText>;
}

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', marginHorizontal: 20, marginTop: 6, marginBottom: 14 },
});
