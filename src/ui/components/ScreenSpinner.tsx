import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { CommonStyles } from '#/ui/styles/CommonStyles';
import { colors } from '#/ui/theme/palette';

const SHORT_WAIT_MS = 300;

/** A spinner that appears after a short delay, because a brief flash makes the app feel slower. */
export function ScreenSpinner() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), SHORT_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);

  if (!isShown) return null;
  return (
    <ActivityIndicator color={colors.activityIndicator} style={CommonStyles.activityIndicator} />
  );
}
