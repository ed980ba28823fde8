import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';
import { Notice } from '#/ui/components/Notice';
import { NoExpenses as Picture } from '#/ui/illustrations/NoExpenses';

/** Fades in after a delay, because the list is briefly empty while the account's settings load. */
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
    <Animated.View style={{ flex: 1, opacity }}>
      <Notice isQuiet title={t('expenses:noExpenses')} picture={<Picture />} />
    </Animated.View>
  );
}
