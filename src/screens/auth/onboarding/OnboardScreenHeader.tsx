import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { OnboardBackground } from '#/screens/auth/onboarding/OnboardBackground';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors, text as textStyle, typography } from '#/ui/theme/theme';

export interface OnboardScreenHeaderProps {
  text: string;
  textSize?: 'medium' | 'large';
  subText?: string;
  /** The back button is shown only if this is set. */
  onBack?: () => void;
  children?: ReactNode;
}

/** Wraps a sign-in screen in the background, with a title and an optional back button. */
export function OnboardScreenHeader({
  text,
  textSize = 'medium',
  subText,
  onBack,
  children,
}: OnboardScreenHeaderProps) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  return (
    <OnboardBackground>
      <View style={[styles.header, { paddingTop: top + 10 }]}>
        <View style={styles.side}>
          {onBack && (
            <Icon
              name="chevron-back"
              type="ionicon"
              label={t('common:back')}
              onPress={onBack}
              containerStyle={styles.back}
            />
          )}
        </View>
        <Text headingLevel={1} style={[styles.title, titles[textSize]]} fontWeight="700">
          {text}
        </Text>
        <View style={styles.side} />
      </View>
      {subText ? <Text style={styles.subText}>{subText}</Text> : null}
      {children}
    </OnboardBackground>
  );
}

const titles = StyleSheet.create({
  medium: textStyle(typography.font_size_20),
  large: textStyle(typography.font_size_28),
});

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start', paddingHorizontal: 10 },
  side: { width: 32, height: 32 },
  back: { width: 32, height: 32 },
  // The padding aligns a one-line title with the back button.
  title: { flex: 1, minHeight: 32, paddingTop: 3, textAlign: 'center' },
  subText: {
    ...textStyle(typography.font_size_17, colors.dark_neutral_6),
    marginTop: 10,
    marginHorizontal: 20,
    textAlign: 'center',
  },
});
