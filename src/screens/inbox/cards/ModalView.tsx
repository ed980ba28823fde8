import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';
import { CardIssue } from '#/screens/requests/issue/CardIssue';
import { colors } from '#/ui/theme/theme';

import type { CardRequestsStore } from './CardRequestsStore';

/** The form for issuing the requested card, shown instead of the request. */
export function ModalView({ store }: { store: CardRequestsStore }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fadeIn = Animated.timing(opacity, {
      toValue: 1,
      duration: motionDuration(400),
      easing: Easing.linear,
      useNativeDriver: hasNativeDriver,
    });
    fadeIn.start();
    return () => fadeIn.stop();
  }, [opacity]);
  return (
    <Animated.View style={[styles.view, { opacity }]}>
      <CardIssue cardRequestStore={store} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: colors.white } });
