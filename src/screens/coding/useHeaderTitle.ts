import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

/** For screens that are named after what they were opened with. */
export function useHeaderTitle(title: string) {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
}
