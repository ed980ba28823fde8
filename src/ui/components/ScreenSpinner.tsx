import { useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';

import { CommonStyles } from '#/ui/styles/CommonStyles';
import { colors } from '#/ui/theme/palette';

const SHORT_WAIT_MS = 300;

/** Appears only when the wait isn't short: a spinner that just flashes up makes the app look slower. */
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
