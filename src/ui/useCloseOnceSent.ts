import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';

/** Also when another screen lay above the form meanwhile: else it could be sent a second time. */
export function useCloseOnceSent(form: keyof AppRoutes, isSent: boolean) {
  const { navigationStore } = useStores();
  const navigation = useNavigation();
  useEffect(() => {
    if (!isSent) return undefined;
    const close = () => navigationStore.goBackFrom(form);
    close();
    return navigation.addListener('focus', close);
  }, [form, isSent, navigation, navigationStore]);
}
