import { View } from 'react-native';

import { FailureNotice } from '#/ui/components/FailureNotice';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';

interface Props {
  hasFailed: boolean;
  onRetry(): void;
}

/** A spinner or a retry notice, shown in place of a picker's rows. */
export function LoadingNotice({ hasFailed, onRetry }: Props) {
  return (
    <View style={{ minHeight: 240 }}>
      {hasFailed ? <FailureNotice onRetry={onRetry} /> : <ScreenSpinner />}
    </View>
  );
}
