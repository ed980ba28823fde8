import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { reportError } from '#/platform/crashReporting';

interface FocusedStore {
  onFocus(): Promise<void>;
  onBlur(): void;
  dispose(): void;
}

/** Gives a screen a store that knows whether the screen is in front, and ends with it. */
export function useFocusedStore<Store extends FocusedStore>(create: () => Store): Store {
  const navigation = useNavigation();
  const [store] = useState(create);
  useEffect(() => {
    const onFocus = () => store.onFocus().catch(reportError);
    onFocus();
    const stops = [
      navigation.addListener('focus', onFocus),
      navigation.addListener('blur', () => store.onBlur()),
    ];
    return () => {
      stops.forEach((stop) => stop());
      store.dispose();
    };
  }, [navigation, store]);
  return store;
}
