import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { SettingsNavigationButton } from './SettingsNavigationButton';

interface Props {
  title: string;
  right?: ReactNode;
  children?: ReactNode;
}

/** A tab's header, with its title, an optional action and the settings button. */
export function AppHeader({ title, right, children }: Props) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: insets.top }]}>
      <View style={styles.row}>
        <Text style={styles.title} fontWeight="700" headingLevel={1} numberOfLines={1}>
          {title}
        </Text>
        {right}
        <SettingsNavigationButton />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    backgroundColor: colors.light_neutral_1,
    boxShadow: '0px 1px 0px rgba(0, 0, 0, 0.1)',
    elevation: 5,
    zIndex: 5,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 15,
  },
  title: { ...text(28), flex: 1 },
});
