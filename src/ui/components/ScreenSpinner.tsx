import { ActivityIndicator } from 'react-native';

import { CommonStyles } from '#/ui/styles/CommonStyles';
import { colors } from '#/ui/theme/palette';

export function ScreenSpinner() {
  return (
    <ActivityIndicator color={colors.activityIndicator} style={CommonStyles.activityIndicator} />
  );
}
