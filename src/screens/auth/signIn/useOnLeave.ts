import { useEffect, useEffectEvent } from 'react';

import type { SignInScreenProps } from '#/screens/auth/signIn/SignInScreenProps';
import type { SignInRoutes } from '#/stores/navigation/routes';

/** Calls `leave` when the screen is removed, including by the hardware back button or a swipe. */
export function useOnLeave(
  navigation: SignInScreenProps<keyof SignInRoutes>['navigation'],
  leave: () => void,
) {
  const onLeave = useEffectEvent(leave);
  useEffect(() => navigation.addListener('beforeRemove', () => onLeave()), [navigation]);
}
