import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DismissKeyboardView } from '#/ui/components/DismissKeyboardView';
import { colors } from '#/ui/theme/theme';

/** The background shared by the sign-in and onboarding screens. */
export function OnboardBackground({ children }: { children: ReactNode }) {
  return (
    <DismissKeyboardView style={styles.page}>
      <LinearGradient colors={SHADES} style={styles.page}>
        <View style={styles.content}>{children}</View>
      </LinearGradient>
    </DismissKeyboardView>
  );
}

const SHADES = [colors.light_neutral_2, colors.white, colors.white, colors.white] as const;

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The maximum width keeps fields from stretching across a tablet.
  content: { flex: 1, width: '100%', maxWidth: 500, alignSelf: 'center' },
});
