import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { DoneButton } from '#/screens/DoneButton';
import { ErrorText } from '#/ui/components/ErrorText';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { requestStyles } from './requestStyles';

interface Props {
  picture: ReactNode;
  title: string;
  /** A warning that the result belongs to an earlier attempt, not to the latest input. */
  notice?: string;
  children?: ReactNode;
  onDone(): void;
}

/** Shows the outcome of a request. */
export function ResultPage({ picture, title, notice, children, onDone }: Props) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <ScrollView contentContainerStyle={styles.content}>
        {picture}
        <Text style={styles.title} fontWeight="700" headingLevel={2} aria-live="polite">
          {title}
        </Text>
        {notice && <ErrorText style={requestStyles.error}>{notice}</ErrorText>}
        {children}
      </ScrollView>
      <View style={styles.button}>
        <DoneButton onClick={onDone} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 40,
    paddingVertical: 20,
  },
  title: { ...text(20), textAlign: 'center' },
  button: { marginHorizontal: 40, marginBottom: 70 },
});
