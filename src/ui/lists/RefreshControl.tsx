import { RefreshControl as NativeRefreshControl } from 'react-native';

import { colors } from '#/ui/theme/theme';

export interface RefreshControlProps {
  refreshing: boolean;
  onRefresh(): void;
  enabled?: boolean;
}

/** For the `refreshControl` of a list: pulling the list down reloads it. */
export function RefreshControl(props: RefreshControlProps) {
  return (
    <NativeRefreshControl
      {...props}
      tintColor={colors.activityIndicator}
      colors={[colors.activityIndicator]}
    />
  );
}
