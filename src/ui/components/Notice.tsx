import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface NoticeProps {
  title: string;
  explanation?: string;
  /** One of `ui/illustrations`. */
  picture: ReactNode;
  /** Puts the picture above the title and makes that the main heading, for full-screen notices. */
  isPictureFirst?: boolean;
  /** Uses a subdued title, for empty states. */
  isQuiet?: boolean;
  /** Action buttons, which are stacked vertically. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** An illustrated placeholder for empty and error states. */
export function Notice({
  title,
  explanation,
  picture,
  isPictureFirst = false,
  isQuiet = false,
  children,
  style,
}: NoticeProps) {
  return (
    <View style={[styles.block, style]}>
      {isPictureFirst && picture}
      <View style={styles.texts}>
        <Text
          style={[styles.title, isQuiet && styles.quiet]}
          fontWeight="700"
          headingLevel={isPictureFirst ? 1 : 2}
        >
          {title}
        </Text>
        {explanation ? <Text style={styles.explanation}>{explanation}</Text> : null}
      </View>
      {!isPictureFirst && picture}
      {children && <View style={styles.actions}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 30, padding: 20 },
  texts: { gap: 8, maxWidth: 320 },
  title: { ...text(22), textAlign: 'center' },
  quiet: { color: colors.light_neutral_6 },
  explanation: { ...text(16, colors.dark_neutral_2), textAlign: 'center' },
  actions: { alignItems: 'center', gap: 8 },
});
