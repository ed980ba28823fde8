import { StyleSheet } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { Text } from '#/ui/components/Text';

/** What is wrong with the field above. Keeps its line free, so that nothing jumps. */
export function OnboardError({ children }: { children?: string }) {
  return (
    <Text role="alert" style={[OnboardStyles.error, styles.line]}>
      {children || ' '}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', marginHorizontal: 20, marginTop: 6, marginBottom: 14 },
});
