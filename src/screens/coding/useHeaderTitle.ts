import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** Sets the header title, for screens whose title depends on their params. */
export function useHeaderTitle(title: string) {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
}
