import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';
import { Text } from '#/ui/components/Text';
import { NoExpenses as Picture } from '#/ui/illustrations/NoExpenses';
import { colors, text } from '#/ui/theme/theme';

/** Appears softly: while the account's settings are on their way, the list is empty for a moment. */
export function NoExpenses() {
  const { t } = useTranslation();
  const [opacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const appearing = Animated.timing(opacity, {
      toValue: 1,
      delay: 250,
      duration: motionDuration(200),
      useNativeDriver: hasNativeDriver,
    });
    appearing.start();
    return () => appearing.stop();
  }, [opacity]);

  return (
    <Animated.View style={[styles.block, { opacity }]}>
      <Text style={styles.text} fontWeight="700">
        {t('expenses:noExpenses')}
      </Text>
      <Picture />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 30 },
  text: { ...text(22, colors.light_neutral_5), textAlign: 'center' },
});
