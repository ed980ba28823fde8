import { useEffect, useEffectEvent } from 'react';

import type { SignInScreenProps } from '#/screens/auth/signIn/SignInScreenProps';
import type { SignInRoutes } from '#/stores/navigation/routes';

/** Hears of every way back, the phone's own button and gesture among them. */
export function useOnLeave(
  navigation: SignInScreenProps<keyof SignInRoutes>['navigation'],
  leave: () => void,
) {
  const onLeave = useEffectEvent(leave);
  useEffect(() => navigation.addListener('beforeRemove', () => onLeave()), [navigation]);
}
